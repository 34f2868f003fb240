import { getUser } from '@/core/api/user';
import { geTel } from '@/core/helpers/checks';
import { callApi } from '@/core/net/callApi';

/** Whether the user's current phone number is this one. Servers may mask its middle. */
export async function hasPhone(phone: string): Promise<boolean> {
  const { BindMobile } = await callApi(getUser, { isSync: 1 }, { quiet: true });
  return [phone, geTel(phone)].includes(BindMobile);
}
