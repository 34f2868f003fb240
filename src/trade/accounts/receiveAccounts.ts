import type { SteamAccount, SteamAccountGroup } from '@/core/api/steam';

interface Accounts {
  /** All accounts, the latest first. */
  all: readonly SteamAccount[];
  /** Groups that have accounts; empty if there is only one. */
  groups: readonly SteamAccountGroup[];
}

/** How many accounts are listed if there are no groups. The search finds the others. */
const MOST = 20;

export const accountsOf = (all: readonly SteamAccount[] = [], groups: readonly SteamAccountGroup[] = []): Accounts => {
  const filled = groups.filter((group) => group.SteamGroupForSteams?.length);
  return { all: [...all].reverse(), groups: filled.length > 1 ? filled : [] };
};

const matches =
  (search: string) =>
  ({ SteamId, NickName }: SteamAccount): boolean =>
    String(SteamId).includes(search) || NickName.includes(search);

/** The accounts whose id or name contains the text, from all groups. */
export function searchAccounts({ all, groups }: Accounts, search: string): SteamAccount[] {
  if (!groups.length) return all.filter(matches(search)).slice(0, MOST);
  const found = groups.flatMap((group) => group.SteamGroupForSteams).filter(matches(search));
  return [...new Map(found.map((account) => [account.SteamId, account])).values()];
}

export const firstAccounts = ({ all }: Accounts): SteamAccount[] => all.slice(0, MOST);

/** The account with its latest picture. */
export const withPicture = (account: SteamAccount): SteamAccount =>
  account.Avatar ? { ...account, Img: account.Avatar } : account;
