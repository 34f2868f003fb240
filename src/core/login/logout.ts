import { clearCookies } from '@/platform/cookies';
import { emit } from '@/core/events';
import { accountsWithout, getAccountList } from '@/core/login/accounts';
import { session } from '@/core/login/session';
import { isSearchHistory } from '@/core/searchHistory';
import { stored, type StoredKey, type StoredValues } from '@/core/store';
import { Router } from '@/core/navigation/router';

/**
 * Stored values of the signed-in user. All others stay on the phone: Steam Guard data (`STEAMTOKEN`), the other saved accounts,
 * opened share codes, settings and "don't show again" marks.
 */
const ofTheUser: StoredKey[] = [
  'USERINFO',
  'FUNdINFO',
  'ISCANINTOLOGOUT',
  'MyFavoriteLastPage',
  'UserShareCodeKey',
  'penalty_visible',
  'NextRefreshStockTime',
  'STEAMINFO',
  'STEAMINFOLIST',
  'STEAMINFOGROUP',
  'STEAMGROUP',
  'RECEIVEGOODSSTEAMINFO',
  'ASKBUYSTEAMINFO',
  'MYFRIENDSTEAMINFO',
  'STEAMINFOWeaponBox',
  'STEAMINFOBOXMINE',
  'STEAMINFOFORMULA',
  'RobotChatParamsKey',
  'RobotChatInfoKey',
  'RobotUserSendMessageKey',
];

/** What was entered without a login, too: a guest who logs in goes on with it. */
const isEntered = (key: StoredKey): boolean => key === 'MyFormulaDatas' || isSearchHistory(key);

type Changes = { [Key in StoredKey]?: StoredValues[Key] | undefined };

const without = (keys: readonly StoredKey[]): Changes => Object.fromEntries(keys.map((key) => [key, undefined]));

/** For `stored.change`: removes the login's tokens, and those of other services. */
const withoutTokens = (): Changes => without(stored.keys().filter((key) => key.includes('Token')));

/**
 * For `stored.change`: removes the user's values, including what they have entered, and all tokens. Payments on their way know their user,
 * and go on once they are back.
 */
export function withoutUser(): Changes {
  const isGuest = !stored.has('RefreshTokenKey') && !stored.has('USERINFO');
  return {
    ...withoutTokens(),
    ...without([...ofTheUser, ...(isGuest ? [] : stored.keys().filter(isEntered))]),
    // The next user hears of their overdue rental, too.
    ISFRISTIN: true,
  };
}

/** The saved accounts without the one that is signed in. */
function otherAccounts(): StoredValues['SwitchAccountlistKey'] {
  const [token, refreshToken] = [stored.get('TokenKey'), stored.get('RefreshTokenKey')];
  const userId =
    stored.get('USERINFO')?.UserId ??
    Object.entries(getAccountList()).find(
      ([, account]) => account.Token === token && account.RefreshToken === refreshToken,
    )?.[0];
  return accountsWithout(userId);
}

/** Signs out on this phone, in one step. The account is no longer saved; the others stay. */
export function logoutAccount(): void {
  stored.change({ ...withoutUser(), SwitchAccountlistKey: otherAccounts() });
  emit('StockSelectBottomChangeNoti', {});
  emit('SellSelectBottomChangeNoti', {});
}

let opening: ReturnType<typeof setTimeout> | undefined;

/** Opens the login after an expired or missing one. Many requests may find that out at once: it opens once. */
export function askForLogin(): void {
  clearTimeout(opening);
  opening = setTimeout(() => {
    if (session.isSignedIn || Router.isLoginOpen()) return;
    Router.clearPage('/SwitchAccount');
    Router.login();
  }, 300);
}

/**
 * The server has refused the refresh token. What the user has on the screen stays, and so do the values behind it: they may log in
 * again and go on.
 */
export function loseLogin(): void {
  stored.change({ ...withoutTokens(), SwitchAccountlistKey: otherAccounts() });
  emit('RefreshTokenKeyIsFail', '');
  void clearCookies();
}
