import type { SteamAccount, SteamAccountGroup } from '@/core/api/steam';
import { stored } from '@/core/store';

/** The stored value that stands for all accounts. */
export const allAccounts: SteamAccount = { SteamId: '-1', NickName: '全部' };

/** Shows the inventory of one account, or of all. */
export const chooseAccount = (account: SteamAccount): void => stored.change({ STEAMINFO: account, STEAMGROUP: [] });

/** Whether the user has groups of their own. The first group holds the accounts without one. */
export const hasGroups = (groups: readonly SteamAccountGroup[]): boolean =>
  groups.slice(1).some(({ SteamGroupForSteams }) => SteamGroupForSteams.length > 0);

/** The account that the button shows; for several accounts, a text that says so. */
export function choiceOf(
  account: SteamAccount | undefined,
  selected: readonly string[],
  groups: readonly SteamAccountGroup[],
): { picture: string; name: string } | 'all' | 'group' {
  if (selected.length > 1) return 'group';
  if (selected.length === 1) {
    const one = groups
      .flatMap(({ SteamGroupForSteams }) => SteamGroupForSteams)
      .find(({ SteamId }) => SteamId === selected[0]);
    return { picture: one?.Avatar ?? '', name: one?.NickName ?? '' };
  }
  if (account?.SteamId === '-1') return 'all';
  return { picture: account?.Img || account?.Avatar || '', name: account?.NickName ?? '' };
}
