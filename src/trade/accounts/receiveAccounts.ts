import type { SteamAccount, SteamAccountGroup } from '@/core/api/steam';

/** What the picker of receiving accounts has to choose from. */
export interface Accounts {
  /** In the order in which they were stored. */
  all: readonly SteamAccount[];
  /** Groups with accounts; they count from two on. */
  groups: readonly SteamAccountGroup[];
}

/** Without groups the list is short, and the search finds the rest. */
const MOST = 20;

export const accountsOf = (all: readonly SteamAccount[] = [], groups: readonly SteamAccountGroup[] = []): Accounts => {
  const filled = groups.filter((group) => group.SteamGroupForSteams?.length);
  return { all: [...all].reverse(), groups: filled.length > 1 ? filled : [] };
};

const matches =
  (search: string) =>
  ({ SteamId, NickName }: SteamAccount): boolean =>
    String(SteamId).includes(search) || NickName.includes(search);

/** The accounts whose id or name holds the whole text, from all groups or from all accounts. */
export function searchAccounts({ all, groups }: Accounts, search: string): SteamAccount[] {
  if (!groups.length) return all.filter(matches(search)).slice(0, MOST);
  const found = groups.flatMap((group) => group.SteamGroupForSteams).filter(matches(search));
  return [...new Map(found.map((account) => [account.SteamId, account])).values()];
}

export const firstAccounts = ({ all }: Accounts): SteamAccount[] => all.slice(0, MOST);

/** The account as screens show it: with its newest picture. */
export const withPicture = (account: SteamAccount): SteamAccount =>
  account.Avatar ? { ...account, Img: account.Avatar } : account;
