import { useState } from 'react';
import type { SteamAccount } from '@/core/api/steam';
import { usePage } from '@/core/navigation/page';
import { pictureOf } from './rules';

/** Opens an account's page. Accounts that have failed a check (`failIds`) have to pass it first. */
export function useOpenAccount(failIds: readonly string[] = []) {
  const page = usePage();
  const [passed, setPassed] = useState<readonly string[]>([]);
  return (account: SteamAccount) => {
    const { SteamId: steamID, NickName: nick } = account;
    const header = pictureOf(account);
    if (failIds.includes(steamID) && !passed.includes(steamID))
      page.push('/SteamAccountCheck', {
        id: steamID,
        header,
        name: nick,
        onPassed: () => setPassed((now) => [...now, steamID]),
      });
    // `navigate` would return to open tabs of another account, and show that account.
    else if (account.GuardStatus === 102) page.push('/TokenContainner', { steamID, nick, header });
    else if (account.SteamCookies) page.push('/SteamAccountManager', { steamID, nick, header });
    else page.push('/BindSteamView', { isFromAdd: true });
  };
}
