import { getQuerySteamAccountList, getSteamGroupForSteamList } from '@/core/account/steamAccounts';

/** Brings the accounts and groups that other screens choose from up to date. Nobody waits for it. */
export const renewStoredAccounts = (): void =>
  void Promise.allSettled([
    getQuerySteamAccountList(false, false, { quiet: true }),
    getSteamGroupForSteamList({ quiet: true }),
  ]);
