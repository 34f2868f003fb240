import { change, changeOnce } from '@/core/contract';

/** Tells a waiting web page that its code was scanned. `ExpireTime`: seconds left, if there is an end. 1: it has expired. */
export const scanLoginCode = change<{ QRCodeId: string }, { ExpireTime?: number | null }>('GET Login/LoginQrCodeScan', {
  affects: [],
});
/** Logs the web page in as the app's user, once for each code: the second time, it counts as expired. */
export const confirmLogin = changeOnce<{ QRCodeId: string; IsTenDays: 'true' | 'false' }, unknown>(
  'POST Login/ConfirmLogin',
);
