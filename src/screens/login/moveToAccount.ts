import { isLoginByRefreshToken } from '@/core/api/login';
import type { LoginResult } from '@/core/api/user';
import { callApi } from '@/core/net/callApi';
import { deleteAcctountListByUserid } from '@/core/login/accounts';
import { switchAcctountGetuserinfo } from '@/core/login/completion';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';

/** Moves to a saved account. One that the server no longer knows leaves the phone, and its user can log in afresh. */
export async function moveToAccount(userId: string, account: LoginResult): Promise<void> {
  ToastUtil.showLoading();
  try {
    const answer = await callApi(isLoginByRefreshToken, { RefreshToken: account.RefreshToken });
    if (answer?.IsLogin) {
      await switchAcctountGetuserinfo(account);
      Router.navigate('/Mine');
    } else {
      deleteAcctountListByUserid(userId);
      Router.login();
    }
  } finally {
    ToastUtil.hideLoading();
  }
}
