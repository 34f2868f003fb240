import { createHmac, timingSafeEqual } from 'node:crypto';

/** Signs the tokens. Constant, so that they stay valid when the service restarts. */
const KEY = 'the local service signs with this, and nobody else';

type TokenKind = 'access' | 'refresh' | 'push';

const sign = (text: string): string => createHmac('sha256', KEY).update(text).digest('base64url').slice(0, 32);

/** A token names its user. `life` is in seconds. */
export function makeToken(kind: TokenKind, userId: string, life = 3600, now = Date.now()): string {
  const body = Buffer.from(
    JSON.stringify([kind, userId, Math.floor(now / 1000) + life, Math.random().toString(36).slice(2, 8)]),
  ).toString('base64url');
  return `${body}.${sign(body)}`;
}

/** The user id of a valid token. */
export function readToken(kind: TokenKind, token: string | undefined, now = Date.now()): string | undefined {
  const [body = '', signature = ''] = (token ?? '').split('.');
  const right = Buffer.from(sign(body));
  const given = Buffer.from(signature);
  if (right.length !== given.length || !timingSafeEqual(right, given)) return undefined;
  const [itsKind, userId, until] = JSON.parse(Buffer.from(body, 'base64url').toString()) as [TokenKind, string, number];
  return itsKind === kind && until * 1000 > now ? userId : undefined;
}
