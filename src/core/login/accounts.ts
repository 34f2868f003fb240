import { stored } from '@/core/store';
import type { LoginResult, UserInfo } from '@/core/api/user';
import { sameId } from '@/core/helpers/sameId';

/** The accounts saved on this phone, by user id. The account switcher lists them. */
export function getAccountList(): Record<string, LoginResult> {
  const accounts: unknown = stored.get('SwitchAccountlistKey');
  return accounts && typeof accounts === 'object' && !Array.isArray(accounts)
    ? (accounts as Record<string, LoginResult>)
    : {};
}

/** Whether an account is saved; without an id, the current one. */
export const acctountListContain = (userId = stored.get('USERINFO')?.UserId): boolean =>
  !!userId && Object.hasOwn(getAccountList(), userId);

/** Saves a login under the current user's id. */
export function saveAccount(result: LoginResult): void {
  const userId = stored.get('USERINFO')?.UserId;
  if (userId) stored.set('SwitchAccountlistKey', { ...getAccountList(), [userId]: result });
}

/** Saves the current account if it isn't saved yet, or its phone number if that has changed since the login. */
export function keepCurrentAccount(user: UserInfo): void {
  const saved = getAccountList()[user.UserId];
  if (saved) {
    const isOld = saved.LoginType === 1 && !!user.BindMobile && saved.RegisterAccount !== user.BindMobile;
    if (isOld) saveAccount({ ...saved, RegisterAccount: user.BindMobile });
    return;
  }
  saveAccount({
    Token: stored.get('TokenKey') ?? '',
    RefreshToken: stored.get('RefreshTokenKey') ?? '',
    UserId: user.UserId,
    UserName: user.UserName,
    UserHeader: user.UserHead,
    RegisterAccount: user.BindMobile,
    LoginType: 1,
  });
}

/** The saved accounts without this one. */
export function accountsWithout(userId: string | undefined): Record<string, LoginResult> {
  return Object.fromEntries(Object.entries(getAccountList()).filter(([id]) => !sameId(id, userId)));
}

export const deleteAcctountListByUserid = (userId: string): void =>
  stored.set('SwitchAccountlistKey', accountsWithout(userId));

/** Replaces the tokens of the saved account that holds the old pair, so that it can be switched to later. */
export function updateAccounListToken(
  oldRefreshToken: string,
  oldToken: string,
  newRefreshToken: string,
  newToken: string,
): void {
  const accounts = getAccountList();
  const found = Object.entries(accounts).find(
    ([, { RefreshToken, Token }]) => RefreshToken === oldRefreshToken && Token === oldToken,
  );
  if (found)
    stored.set('SwitchAccountlistKey', {
      ...accounts,
      [found[0]]: { ...found[1], Token: newToken, RefreshToken: newRefreshToken },
    });
}
