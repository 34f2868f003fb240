import { clearCookies } from '@/platform/cookies';
import { emit } from '@/core/events';
import { accountsWithout, getAccountList } from '@/core/login/accounts';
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
  'MyFormulaDatas',
  'RobotChatParamsKey',
  'RobotChatInfoKey',
  'RobotUserSendMessageKey',
];

/** For `stored.change`: removes the user's values, including search histories and the tokens of other services. */
export function withoutUser(): { [Key in StoredKey]?: StoredValues[Key] | undefined } {
  // A guest who logs in keeps their searches.
  const isGuest = !stored.get('RefreshTokenKey');
  const others = stored.keys().filter((key) => key.includes('Token') || (!isGuest && isSearchHistory(key)));
  return Object.fromEntries([...ofTheUser, ...others].map((key) => [key, undefined]));
}

/** Signs out on this phone, in one step. The account is no longer saved; the others stay. */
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

/** While one of these is open, the login isn't opened again. */
const loginScreens = ['/PhoneCodeLogin', '/ThirdLoginBindPhone', '/OutsidePage', '/BindSteamViewDetail'];

let opening: ReturnType<typeof setTimeout> | undefined;

/** Opens the login after an expired or missing one. Many requests may find that out at once: it opens once. */
export function askForLogin(): void {
  clearTimeout(opening);
  opening = setTimeout(() => {
    if (stored.get('RefreshTokenKey') || loginScreens.some(Router.isContainRouterName)) return;
    Router.clearPage('/SwitchAccount');
    Router.login();
  }, 300);
}

/** The server has refused the refresh token. */
export function loseLogin(): void {
  logoutAccount();
  emit('RefreshTokenKeyIsFail', '');
  void clearCookies();
}
