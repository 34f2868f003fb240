import { callApi } from '@/core/net/callApi';
import type { TextKey } from '@/core/i18n/texts';
import { beginSession, GuardType, pollSession, type SteamSession, type SteamTokens } from '../api';
import { askSteam, isNoRecord, readAnswer, SteamCode } from './askSteam';
import { getCredentials } from './passwordLogin';

/** Where the user finds the code for a login: in the authenticator, or in an e-mail. */
type CodeSource = 'device' | 'email';

/** What Steam wants to confirm the login; "unknown" if it hasn't said. */
export function guardOf({ allowed_confirmations }: SteamSession): CodeSource | 'none' | 'unknown' {
  const types = (allowed_confirmations ?? []).map(({ confirmation_type }) => confirmation_type);
  const has = (...wanted: number[]) => types.some((type) => wanted.includes(type));
  if (!types.length) return 'unknown';
  if (has(GuardType.deviceCode, GuardType.deviceConfirmation)) return 'device';
  return has(GuardType.emailCode, GuardType.emailConfirmation) ? 'email' : 'none';
}

interface Owner {
  SteamId: string;
  RefreshToken: string;
  AccessToken: string;
}

/** The owner of a login to an account that isn't known yet. */
export const nobody: Owner = { SteamId: '', RefreshToken: '', AccessToken: '' };

/** Starts a login with name and password. */
export async function openSession(
  owner: Owner,
  name: string,
  password: string,
  wrongPassword: TextKey,
): Promise<SteamSession> {
  const Content = await getCredentials(name, password);
  const messages = { [SteamCode.wrongPassword]: wrongPassword, other: 'mine_login_fail' } as const;
  return askSteam(beginSession, { ...owner, Content }, messages);
}

/** Checks whether Steam has accepted the login. There are no tokens until it has. Throws if Steam can't say. */
export async function askForTokens(
  owner: Owner,
  { client_id, request_id }: SteamSession,
): Promise<SteamTokens & { Cookies?: string }> {
  const sent = { ...owner, Content: { ClientId: client_id, RequestId: request_id } };
  const answer = await callApi(pollSession, sent, { quiet: true });
  return readAnswer(answer, { other: 'mine_login_fail' }, isNoRecord);
}
