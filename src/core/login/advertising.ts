import { hasAdvertisingId, initAdvertising } from '@/platform/advertising';
import { getOppoCertificate } from '@/core/api/login';
import { callApi } from '@/core/net/callApi';
import { MsaCertificate } from '@/core/settings';

export { getAdvertisingId as getOAId } from '@/platform/advertising';

const notAccepted = ['-1', '1008616'];

/** Android, after consent: initialises the advertising id. Some phones need a certificate from the server. */
export async function preInitMsa(): Promise<void> {
  if (!hasAdvertisingId) return;
  if (notAccepted.includes(await initAdvertising(MsaCertificate)))
    await initAdvertising(await callApi(getOppoCertificate, undefined, { quiet: true }));
}
