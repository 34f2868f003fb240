import { getUser, type LoginResult, type UserInfo } from '@/core/api/user';
import { callApi, emptyResponse, Failure } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { briefly } from '@/core/helpers/briefly';
import { announceDefaultedOrder, GetDafaultGames } from '@/core/account/loaders';
import { acctountListContain, getAccountList } from '@/core/login/accounts';
import { withoutUser } from '@/core/login/logout';
import { renewPair } from '@/core/login/refresh';
import { getQuerySteamAccountList, getSteamGroupForSteamList } from '@/core/account/steamAccounts';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';

/** Loads the user's record with the login's own tokens. Those of a saved account may have expired: they are renewed once. */
async function loadUserOf(login: LoginResult): Promise<{ user: UserInfo; login: LoginResult }> {
  const userOf = async ({ Token }: LoginResult) => {
    const user = await callApi(getUser, { isSync: 1 }, { token: Token });
    if (!user) throw emptyResponse();
    return user;
  };
  try {
    return { user: await userOf(login), login };
  } catch (error) {
    if (!(error instanceof Failure && error.is(4001, 400001))) throw error;
    const renewed = { ...login, ...(await renewPair(login)) };
    return { user: await userOf(renewed), login: renewed };
  }
}

/**
 * Signs a user in. Tokens, user record, saved account and the last user's values change in one step once the record has loaded:
 * if it fails, nothing has changed.
 */
async function enter(result: LoginResult): Promise<{ user: UserInfo; login: LoginResult; wasSaved: boolean }> {
  const { user, login } = await loadUserOf(result);
  const wasSaved = acctountListContain(user.UserId);
  stored.change({
    ...withoutUser(),
    TokenKey: login.Token,
    RefreshTokenKey: login.RefreshToken,
    USERINFO: user,
    SwitchAccountlistKey: { ...getAccountList(), [user.UserId]: login },
    ISLOGIN: true,
  });
  announceDefaultedOrder(user);
  // These may fail without harm. Only the accounts are awaited, briefly: what the login interrupted may need one at once.
  void Promise.allSettled([getSteamGroupForSteamList(), GetDafaultGames()]);
  await briefly(getQuerySteamAccountList());
  emit('UserLoginSuccessNoti', login.RefreshToken);
  emit('StockSelectBottomChangeNoti', {});
  emit('SellSelectBottomChangeNoti', {});
  return { user, login, wasSaved };
}

/**
 * A login ends at the account switcher or the Mine tab, with the navigation that it interrupted, or on the screen below.
 * Another user's login has closed that screen and dropped that navigation (`screenOwner.ts`): it ends on the main tab.
 */
function leaveLogin(name: string, wasSaved: boolean, isAutonomously: boolean, isBinding: boolean): void {
  if (Router.isContainRouterName('/SwitchAccount')) {
    if (wasSaved || isBinding) Router.backToPage('/SwitchAccount');
    else Router.navigate('/Mine');
    ToastUtil.showText(wasSaved ? t('account_already_login_on_this_device') : t('switched_to', { name }));
  } else if (isAutonomously) Router.interceptLoginNext();
  else Router.interceptNext();
}

/**
 * Every login ends here. `isAutonomously`: the user opened the login; otherwise a navigation waits for it.
 * `isBinding`: it comes from the phone binding, which always leads back to the account switcher.
 */
export async function completeLogin(result: LoginResult, isAutonomously: boolean, isBinding = false): Promise<void> {
  const { user, wasSaved } = await enter(result);
  leaveLogin(user.UserName, wasSaved, isAutonomously, isBinding);
}

/** Sends a login request behind a loading indicator, and completes the login. A locked account has its own dialog. */
export async function logIn(
  request: () => Promise<LoginResult>,
  isAutonomously: boolean,
  isBinding = false,
): Promise<void> {
  ToastUtil.showLoading();
  try {
    await completeLogin(await request(), isAutonomously, isBinding);
  } catch (error) {
    if (!(error instanceof Failure && error.is(60009))) throw error;
    emit('LoginLockNoti', error.message);
  } finally {
    ToastUtil.hideLoading();
  }
}

/** Signs in to a saved account. The switcher navigates. */
export async function switchAcctountGetuserinfo(account: LoginResult): Promise<void> {
  await enter(account);
}
