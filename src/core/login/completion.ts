import { getUser, type LoginResult, type UserInfo } from '@/core/api/user';
import { callApi, Failure, shownFailure } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { withTimeout } from '@/core/helpers/withTimeout';
import { announceDefaultedOrder, GetDafaultGames } from '@/core/account/loaders';
import { acctountListContain, getAccountList } from '@/core/login/accounts';
import { withoutUser } from '@/core/login/logout';
import { renewPair } from '@/core/login/refresh';
import { session } from '@/core/login/session';
import { getQuerySteamAccountList, getSteamGroupForSteamList } from '@/core/account/steamAccounts';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';

/** Loads the user's record with the login's own tokens. Those of a saved account may have expired: they are renewed once. */
async function loadUserOf(login: LoginResult): Promise<{ user: UserInfo; login: LoginResult }> {
  const userOf = ({ Token }: LoginResult) => callApi(getUser, { isSync: 1 }, { token: Token });
  try {
    return { user: await userOf(login), login };
  } catch (error) {
    if (!(error instanceof Failure && error.is(4001, 400001))) throw error;
    const renewed = { ...login, ...(await renewPair(login)) };
    return { user: await userOf(renewed), login: renewed };
  }
}

let latest: symbol | undefined;

/**
 * Begins a login. Returns whether it is still wanted: as long as no other one has begun, nobody has signed in or out elsewhere, and its
 * screen is open.
 */
export function beginLogin(): () => boolean {
  const attempt = (latest = Symbol());
  const { login } = session;
  Router.whenLoginCloses(() => {
    if (latest !== attempt) return;
    latest = undefined;
    ToastUtil.hideLoading();
  });
  return () => latest === attempt && login === session.login;
}

/**
 * Signs a user in. Tokens, user record, saved account and the last user's values change in one step once the record has loaded:
 * if it fails, or if the login is no longer wanted, nothing has changed. A user who is back after an expired login finds everything as it was.
 */
async function enter(
  result: LoginResult,
  isWanted: () => boolean,
): Promise<{ user: UserInfo; wasSaved: boolean } | undefined> {
  const { user, login } = await loadUserOf(result);
  if (!isWanted()) return undefined;
  const wasSaved = acctountListContain(user.UserId);
  const isBack = user.UserId === session.owner;
  stored.change({
    ...(isBack ? {} : withoutUser()),
    TokenKey: login.Token,
    RefreshTokenKey: login.RefreshToken,
    USERINFO: user,
    SwitchAccountlistKey: { ...getAccountList(), [user.UserId]: login },
  });
  announceDefaultedOrder(user);
  // These may fail without harm. Only the accounts are awaited, and not for long: what the login interrupted may need one at once.
  void Promise.allSettled([getSteamGroupForSteamList(), GetDafaultGames()]);
  await withTimeout(getQuerySteamAccountList());
  emit('UserLoginSuccessNoti', login.RefreshToken);
  if (!isBack) {
    emit('StockSelectBottomChangeNoti', {});
    emit('SellSelectBottomChangeNoti', {});
  }
  return { user, wasSaved };
}

/** Shows the Mine tab. Nobody is asked about what was entered on the pages above it: that belongs to the last user. */
export function openForNextUser(): void {
  Router.popToTop();
  Router.navigate('/Mine');
}

/**
 * A login ends at the account switcher or the Mine tab, with the navigation that it interrupted, or on the screen below.
 * Another user's login has closed that screen and dropped that navigation (`followSession.ts`): it ends on the main tab.
 */
function leaveLogin(name: string, wasSaved: boolean, isAutonomously: boolean, isBinding: boolean): void {
  if (Router.isContainRouterName('/SwitchAccount')) {
    if (wasSaved || isBinding) Router.backToPage('/SwitchAccount');
    else openForNextUser();
    ToastUtil.showText(wasSaved ? t('account_already_login_on_this_device') : t('switched_to', { name }));
  } else if (isAutonomously) Router.interceptLoginNext();
  else Router.interceptNext();
}

/**
 * Every login ends here. `isAutonomously`: the user opened the login; otherwise a navigation waits for it.
 * `isBinding`: it comes from the phone binding, which always leads back to the account switcher.
 */
export async function completeLogin(
  result: LoginResult,
  isAutonomously: boolean,
  isBinding = false,
  isWanted = beginLogin(),
): Promise<void> {
  const entered = await enter(result, isWanted);
  if (entered) leaveLogin(entered.user.UserName, entered.wasSaved, isAutonomously, isBinding);
}

/** Sends a login request behind a loading indicator, and completes the login. A locked account has its own dialog. */
export async function logIn(
  request: () => Promise<LoginResult>,
  isAutonomously: boolean,
  isBinding = false,
): Promise<void> {
  const isWanted = beginLogin();
  try {
    await ToastUtil.showLoading(async () => completeLogin(await request(), isAutonomously, isBinding, isWanted));
  } catch (error) {
    if (!isWanted()) return;
    if (!(error instanceof Failure && error.is(60009))) throw error;
    emit('LoginLockNoti', error.message);
    throw shownFailure(error.envelope);
  }
}

/** Signs in to a saved account. Returns whether it has. The switcher navigates. */
export const switchAcctountGetuserinfo = async (account: LoginResult, isWanted = beginLogin()): Promise<boolean> =>
  !!(await enter(account, isWanted));
