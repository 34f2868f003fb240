import { getUser } from '@/core/api/user';
import { geTel } from '@/core/helpers/checks';
import { callApi } from '@/core/net/callApi';

/** Whether this is the user's phone number by now. Servers may hide its middle. */
export async function hasPhone(phone: string): Promise<boolean> {
  const { BindMobile } = await callApi(getUser, { isSync: 1 }, { quiet: true });
  return [phone, geTel(phone)].includes(BindMobile);
}
