import { change, get, once, post, single } from '@/core/contract';

/** Tells a waiting web page that its code was scanned. `ExpireTime`: seconds left, if there is an end. 1: it has expired. */
export const scanLoginCode = once(
  get<{ QRCodeId: string }, { ExpireTime?: number | string | null }>('Login/LoginQrCodeScan'),
);
/** Logs the web page in as the app's user. */
/** A code logs in once: the second time, it counts as expired. */
export const confirmLogin = single(
  change(post<{ QRCodeId: string; IsTenDays: 'true' | 'false' }, unknown>('Login/ConfirmLogin')),
);
