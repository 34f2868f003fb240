import { getUser, type LoginResult, type UserInfo } from '@/core/api/user';
import { callApi, Failure } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { announceDefaultedOrder, GetDafaultGames } from '@/core/account/loaders';
import { acctountListContain, getAccountList } from '@/core/login/accounts';
import { withoutUser } from '@/core/login/logout';
import { renewPair } from '@/core/login/refresh';
import { getQuerySteamAccountList, getSteamGroupForSteamList } from '@/core/account/steamAccounts';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';

/** Asks for the record with the login's own tokens. A saved account may hold an old pair: it is renewed once. */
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

/**
 * Makes somebody the user of the app. Tokens, record, saved account and everything of the last user change in one step,
 * after the record has come: if it doesn't, nothing has changed.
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
  // The login stands, whatever becomes of these. Only the accounts are waited for: what it interrupted may need one at once.
  void Promise.allSettled([getSteamGroupForSteamList(), GetDafaultGames()]);
  await getQuerySteamAccountList().catch(() => undefined);
  emit('UserLoginSuccessNoti', login.RefreshToken);
  emit('StockSelectBottomChangeNoti', {});
  emit('SellSelectBottomChangeNoti', {});
  return { user, login, wasSaved };
}

/** Where a login ends: at the account switcher or the Mine tab, at what it interrupted, or where the user was. */
function leaveLogin(name: string, wasSaved: boolean, isAutonomously: boolean, isBinding: boolean): void {
  if (Router.isContainRouterName('/SwitchAccount')) {
    if (wasSaved || isBinding) Router.backToPage('/SwitchAccount');
    else Router.navigate('/Mine');
    ToastUtil.showText(wasSaved ? t('account_already_login_on_this_device') : t('switched_to', { name }));
  } else if (isAutonomously) Router.interceptLoginNext();
  else Router.interceptNext();
}

/**
 * The end of every login, whichever way it came. `isAutonomously`: the user asked for it himself; else something waits for it.
 * `isBinding`: it came from the phone binding, which leads back to the account switcher in any case.
 */
export async function completeLogin(result: LoginResult, isAutonomously: boolean, isBinding = false): Promise<void> {
  const { user, wasSaved } = await enter(result);
  leaveLogin(user.UserName, wasSaved, isAutonomously, isBinding);
}

/** Asks for a login, shows that it runs, and goes through its end. A locked account has a notice of its own. */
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

/** Moves to a saved account. Where the app goes then is up to the switcher. */
export async function switchAcctountGetuserinfo(account: LoginResult): Promise<void> {
  await enter(account);
}
