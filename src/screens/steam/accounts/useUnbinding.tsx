import { useState, type ReactNode } from 'react';
import { clearCookies } from '@/platform/cookies';
import { callApi } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { unbindSteam } from '../api';
import { getGuard } from '../relay/guardEntries';
import { cookiesOf, renewSteamLogin } from '../relay/passwordLogin';
import { usePasswordLogin } from '../relay/usePasswordLogin';
import { BindStateDialog } from './BindStateDialog';
import { mayUnbind, type Leaving } from './mayUnbind';

/**
 * Unbinds an account. The user proves that it is theirs by a login on Steam's page, or by the Steam password if this
 * phone has the authenticator.
 */
export function useUnbinding(
  steamId: string,
  onUnbound: () => void,
): { start: (account: Leaving) => void; dialogs: ReactNode } {
  const page = usePage();
  const t = useTexts();
  const [isWorking, setWorking] = useState(false);
  const unbind = async (Cookies: string) => {
    setWorking(true);
    await callApi(unbindSteam, { SteamID: steamId, Cookies }).finally(() => {
      setWorking(false);
      void clearCookies();
    });
    onUnbound();
  };
  const proven = useAction(unbind);
  const logInOnSteam = () =>
    page.push('/BindSteamView', {
      steamId,
      isFromAccountManner: true,
      onCookies: (cookies) => void proven.run(cookies),
    });
  const password = usePasswordLogin(
    (typed) => renewSteamLogin(steamId, typed),
    (tokens) => unbind(cookiesOf(steamId, tokens)),
    logInOnSteam,
  );
  const start = useQuickAction(async (account: Leaving) => {
    if (!(await mayUnbind(page, account))) return;
    if (getGuard(steamId)?.info) password.ask();
    else logInOnSteam();
  });
  return {
    start: (account) => void start.run(account),
    dialogs: (
      <>
        {password.dialog}
        <BindStateDialog message={isWorking ? t('mine_unbinding') : undefined} closeClick={() => setWorking(false)} />
      </>
    ),
  };
}
