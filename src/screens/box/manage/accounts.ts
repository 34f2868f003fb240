import { sameId } from '@/core/helpers/sameId';
import type { SteamAccount } from '@/core/api/steam';

export const allAccounts: SteamAccount = { SteamId: '-1', NickName: '全部' };
export const isAll = (account: Pick<SteamAccount, 'SteamId'> | undefined): boolean =>
  !account || sameId(account.SteamId, '-1');

/** The first remembered account that still exists. If there is only one account, always that one. Without a match, all accounts. */
export function chosenAccount(
  accounts: readonly SteamAccount[],
  ...remembered: (Pick<SteamAccount, 'SteamId'> | undefined)[]
): SteamAccount {
  if (accounts.length === 1) return accounts[0]!;
  for (const choice of remembered) {
    if (!choice) continue;
    if (isAll(choice)) return allAccounts;
    const account = accounts.find(({ SteamId }) => sameId(SteamId, choice.SteamId));
    if (account) return account;
  }
  return allAccounts;
}
