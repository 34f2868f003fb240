import { callApi } from '@/core/net/callApi';
import { t } from '@/core/i18n/texts';
import type { OpenPage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { batchTransaction } from '../api';
import { SteamFailure } from '../relay/askSteam';
import { getGuard } from '../relay/guardEntries';
import { fetchAuthenticator } from '../relay/fetchAuthenticator';
import { RescueCode } from '../relay/RescueCode';

/** The account to unbind. */
export interface Leaving {
  steamId: string;
  nick: string;
  /** The account's authenticator is in the app. */
  isGuarded: boolean;
}

/**
 * The code that removes the account's authenticator. The user needs it, since Steam still wants the authenticator's
 * codes after the account is unbound.
 */
async function rescueCodeOf({ steamId, isGuarded }: Leaving): Promise<string | undefined> {
  const held = getGuard(steamId)?.info;
  if (!isGuarded && !held) return undefined;
  // The authenticator on this phone may be outdated: if another phone has moved it since, only the new code works.
  const latest = await fetchAuthenticator(steamId).catch((error: unknown) => {
    // Without any code, the account isn't unbound, since nobody could get the code afterwards.
    if (held && error instanceof SteamFailure) return undefined;
    throw error;
  });
  return (latest ?? held)?.revocation_code;
}

/** Checks whether the account can be unbound now, and shows the user its rescue code. */
export async function mayUnbind(page: OpenPage, account: Leaving): Promise<boolean> {
  const [reason] = (await ToastUtil.showLoading(callApi(batchTransaction, { SteamID: [account.steamId] }))) ?? [];
  if (reason) {
    ToastUtil.showLongText(reason.ErrorMsg);
    return false;
  }
  const code = await ToastUtil.showLoading(rescueCodeOf(account));
  if (!code) return true;
  return page.ask({
    title: t('account_rescuec_code'),
    custom: <RescueCode code={code} steamNick={account.nick} warning={t('rescue_code_before_unbind')} />,
    sure: t('rescue_code_noted'),
  });
}
