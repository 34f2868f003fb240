import { clearCookies } from '@/platform/cookies';
import { emit } from '@/core/events';
import { accountsWithout, getAccountList } from '@/core/login/accounts';
import { isSearchHistory } from '@/core/searchHistory';
import { stored, type StoredKey, type StoredValues } from '@/core/store';
import { Router } from '@/core/navigation/router';

/**
 * What belongs to whoever is signed in. What isn't named here stays on the phone: Steam Guard data (`STEAMTOKEN`),
 * the other saved accounts, opened share codes, settings and "don't show again" marks.
 */
const ofTheUser: StoredKey[] = [
  'USERINFO',
  'FUNdINFO',
  'SpecialSkipNameKey',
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

/** Removes it, tokens for other services and what was searched for included: `stored.change` does that in the same step as what comes instead. */
export function withoutUser(): { [Key in StoredKey]?: StoredValues[Key] | undefined } {
  // A guest who logs in is the same person, and keeps his searches.
  const isGuest = !stored.get('RefreshTokenKey');
  const others = stored.keys().filter((key) => key.includes('Token') || (!isGuest && isSearchHistory(key)));
  return Object.fromEntries([...ofTheUser, ...others].map((key) => [key, undefined]));
}

/** Signs out on this phone, in one step. The account leaves the saved ones, the others stay. */
export function logoutAccount(): void {
  const [token, refreshToken] = [stored.get('TokenKey'), stored.get('RefreshTokenKey')];
  const userId =
    stored.get('USERINFO')?.UserId ??
    Object.entries(getAccountList()).find(
      ([, account]) => account.Token === token && account.RefreshToken === refreshToken,
    )?.[0];
  stored.change({ ...withoutUser(), SwitchAccountlistKey: accountsWithout(userId), ISLOGIN: false, ISFRISTIN: true });
  emit('StockSelectBottomChangeNoti', {});
  emit('SellSelectBottomChangeNoti', {});
}

/** What a login shows: while one of them is open, nobody needs to open it. */
const loginScreens = ['/PhoneCodeLogin', '/ThirdLoginBindPhone', '/OutsidePage', '/BindSteamViewDetail'];

let opening: ReturnType<typeof setTimeout> | undefined;

/** Something needs a login that isn't there. Whoever finds that out, and however many do: the login opens once. */
export function askForLogin(): void {
  clearTimeout(opening);
  opening = setTimeout(() => {
    if (stored.get('RefreshTokenKey') || loginScreens.some(Router.isContainRouterName)) return;
    Router.clearPage('/SwitchAccount');
    Router.login();
  }, 300);
}

/** The server no longer knows the login. */
export function loseLogin(): void {
  logoutAccount();
  emit('RefreshTokenKeyIsFail', '');
  void clearCookies();
  askForLogin();
}
