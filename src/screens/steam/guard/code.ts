import { signWithSha1 } from '@/core/net/ciphers';

/** How many seconds a Steam Guard code is valid. */
export const WINDOW = 30;

const signs = '23456789BCDFGHJKMNPQRTVWXY';

/** The code that Steam accepts at a time (seconds since 1970), from an authenticator's `shared_secret`. */
export async function generateSteamGuardCodeForTime(seconds: number, secret: string): Promise<string> {
  const window = Math.floor(seconds / WINDOW)
    .toString(16)
    .padStart(16, '0');
  const text = (window.match(/../g) ?? []).map((byte) => String.fromCharCode(parseInt(byte, 16))).join('');
  const bytes = Array.from(await signWithSha1(text, secret), (byte) => byte.charCodeAt(0));
  const start = bytes.at(-1)! & 15;
  let rest = bytes.slice(start, start + 4).reduce((sum, byte) => sum * 256 + byte, 0) % 2 ** 31;
  let code = '';
  while (code.length < 5) {
    code += signs[rest % signs.length];
    rest = Math.floor(rest / signs.length);
  }
  return code;
}
