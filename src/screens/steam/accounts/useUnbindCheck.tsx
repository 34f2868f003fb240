import { useState, type ReactNode } from 'react';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { batchTransaction } from '../api';
import { SteamFailure } from '../relay/askSteam';
import { getGuard } from '../relay/guardEntries';
import { fetchAuthenticator } from '../relay/fetchAuthenticator';
import { TokenTextDialog } from '../relay/TokenTextDialog';

/** The account that is to be unbound. */
export interface Leaving {
  steamId: string;
  nick: string;
  /** Its authenticator is in the app. */
  isGuarded: boolean;
}

/** Unbound or not, Steam goes on asking for the authenticator's codes: the rescue code frees the account from it. */
async function rescueCodeOf({ steamId, isGuarded }: Leaving): Promise<string | undefined> {
  const held = getGuard(steamId)?.info;
  if (!isGuarded && !held) return undefined;
  // This phone may hold an older one: since another phone has moved it, only the new code counts.
  const latest = await fetchAuthenticator(steamId).catch((error: unknown) => {
    // Without any code the account stays: nobody has it any more once the account is unbound.
    if (held && error instanceof SteamFailure) return undefined;
    throw error;
  });
  return (latest ?? held)?.revocation_code;
}

/**
 * What comes before an account is unbound: the question whether it may be now, and its rescue code.
 * Then `next` goes on. Render `dialog` anywhere in the screen.
 */
export function useUnbindCheck(next: (account: Leaving) => void): {
  check: (account: Leaving) => void;
  dialog: ReactNode;
} {
  const t = useTexts();
  const [shown, setShown] = useState<{ account: Leaving; code: string }>();
  const { run } = useQuickAction(async (account: Leaving) => {
    const asked = ToastUtil.showLoading(callApi(batchTransaction, { SteamID: [account.steamId] }));
    const [reason] = (await asked) ?? [];
    if (reason) return ToastUtil.showLongText(reason.ErrorMsg);
    const code = await ToastUtil.showLoading(rescueCodeOf(account));
    if (code) setShown({ account, code });
    else next(account);
  });
  return {
    check: (account) => void run(account),
    dialog: shown && (
      <TokenTextDialog
        code={shown.code}
        steamNick={shown.account.nick}
        content={t('rescue_code_before_unbind')}
        cancel={t('cancel')}
        sure={t('rescue_code_noted')}
        cancelClick={() => setShown(undefined)}
        sureClick={() => {
          setShown(undefined);
          next(shown.account);
        }}
      />
    ),
  };
}
