import { inOneTab } from '@/platform/page';
import { refreshToken } from '@/core/api/user';
import { callApi, emptyResponse, Failure, type CallOptions } from '@/core/net/callApi';
import { generateUserEqumentId } from '@/core/account/device';
import { updateAccounListToken } from '@/core/login/accounts';
import { loseLogin } from '@/core/login/logout';
import { hasConsent, session } from '@/core/login/session';
import { ClientType } from '@/core/settings';
import { stored } from '@/core/store';

export interface TokenPair {
  Token: string;
  RefreshToken: string;
}

/**
 * Renews a pair of tokens, and updates the saved account that holds it. The request goes out with the pair's own access token, which has
 * expired: its response stays valid when the user changes meanwhile, and an error never leads to another refresh.
 */
export async function renewPair(old: TokenPair, options?: CallOptions): Promise<TokenPair> {
  const ClientId = hasConsent() ? generateUserEqumentId() : '';
  const fresh = await callApi(
    refreshToken,
    { RefreshToken: old.RefreshToken, RefreshTokenType: '1', ClientType, ClientId },
    { ...options, token: old.Token },
  );
  // Some refusals are a pair of empty texts.
  if (!fresh.Token) throw emptyResponse();
  updateAccounListToken(old.RefreshToken, old.Token, fresh.RefreshToken, fresh.Token);
  return fresh;
}

/** The access token that another browser tab has stored since: it has renewed this login, or signed the same user in again. */
function findNewer({ RefreshToken }: TokenPair): string | undefined {
  const [latest, token] = [stored.getLatest('RefreshTokenKey'), stored.getLatest('TokenKey')];
  const isTheirs = stored.getLatest('USERINFO')?.UserId === session.owner;
  return latest !== RefreshToken && isTheirs ? token : undefined;
}

async function renewLogin(old: TokenPair): Promise<string> {
  const newer = findNewer(old);
  if (newer) return newer;
  // After a switch the pair belongs to a saved account only.
  const isLive = () => stored.get('RefreshTokenKey') === old.RefreshToken;
  try {
    const fresh = await renewPair(old, { quiet: true });
    if (isLive()) stored.change({ TokenKey: fresh.Token, RefreshTokenKey: fresh.RefreshToken });
    return fresh.Token;
  } catch (error) {
    // Neither a lost response nor the request limit says anything about the login.
    if (error instanceof Failure && error.is(-1, 429)) throw error;
    const since = findNewer(old);
    if (since) return since;
    if (isLive()) loseLogin();
    throw error;
  }
}

/** Another browser tab has this long to renew the login: its request may hang, and every request here waits for it. */
const OTHER_TAB = 10_000;

let running: { of: string; renewal: Promise<string> } | undefined;

/**
 * Renews the access token and returns it. Calls meanwhile share the same request, also those of other browser tabs: a server may take each
 * refresh token once. A refused refresh ends the login.
 */
export function refreshSaveToken(): Promise<string> {
  const of = stored.get('RefreshTokenKey') ?? '';
  if (running?.of !== of) {
    const old = { Token: stored.get('TokenKey') ?? '', RefreshToken: of };
    const renewal = new Promise<string>((resolve, reject) =>
      inOneTab('RefreshTokenKey', () => renewLogin(old).then(resolve, reject), OTHER_TAB),
    ).finally(() => {
      if (running?.renewal === renewal) running = undefined;
    });
    running = { of, renewal };
  }
  return running.renewal;
}
