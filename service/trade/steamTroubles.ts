import type { SteamCheckAccount } from '@/core/api/steam';
import { refuse } from '../core/dispatch';
import type { SteamAccount, User } from '../world';

/** What keeps a Steam account from trading. */
interface SteamTroubles {
  /** The login has run out. */
  login: boolean;
  /** The trade link is missing. */
  link: boolean;
  /** Nobody can look into the inventory. */
  isPrivate: boolean;
  /** Steam doesn't let it trade. */
  isRestricted: boolean;
  /** Steam holds its trades back. */
  isHeld: boolean;
}

export const isSignedIn = ({ expired, signedOut = false }: SteamAccount): boolean => !expired && !signedOut;

export const troublesOf = (account: SteamAccount): SteamTroubles => ({
  login: !isSignedIn(account),
  link: !account.tradeLink,
  isPrivate: !!account.isPrivate,
  isRestricted: account.limit === 'restricted',
  isHeld: account.limit === 'held',
});

export const isInTrouble = (account: SteamAccount): boolean => Object.values(troublesOf(account)).some(Boolean);

/** Hidden accounts are left alone. */
export const accountsInTrouble = (user: User): SteamAccount[] =>
  user.accounts.filter((account) => !account.hidden && isInTrouble(account));

/** The account that a check or a refusal is about. */
export const checkedRecord = ({ steamId, name, avatar, guarded }: SteamAccount): SteamCheckAccount => ({
  SteamId: steamId,
  SteamNickName: name,
  SteamHead: avatar,
  HasGuard: guarded,
});

/** For what the platform does on Steam in an account's name. */
export function needSignedIn(account: SteamAccount | undefined): void {
  if (account && !isSignedIn(account))
    refuse(400101, ['Steam登录已失效，请重新登录', 'Please log in to Steam again'], null, checkedRecord(account));
}
