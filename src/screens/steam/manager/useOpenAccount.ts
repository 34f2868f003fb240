import { useState } from 'react';
import type { SteamAccount } from '@/core/api/steam';
import { Router } from '@/core/navigation/router';
import { pictureOf } from './rules';

/** Opens an account's page. Accounts that have failed a check (`failIds`) have to pass it first. */
export function useOpenAccount(failIds: readonly string[] = []) {
  const [passed, setPassed] = useState<readonly string[]>([]);
  return (account: SteamAccount) => {
    const { SteamId: steamID, NickName: nick } = account;
    const header = pictureOf(account);
    if (failIds.includes(steamID) && !passed.includes(steamID))
      Router.push('/SteamAccountCheck', {
        id: steamID,
        header,
        name: nick,
        onPassed: () => setPassed((now) => [...now, steamID]),
      });
    // `navigate` would go back to the tabs of another account, and show that one.
    else if (account.GuardStatus === 102) Router.push('/TokenContainner', { steamID, nick, header });
    else if (account.SteamCookies) Router.push('/SteamAccountManager', { steamID, nick, header });
    else Router.push('/BindSteamView', { isFromAdd: true });
  };
}
