import { isLoginByRefreshToken } from '@/core/api/login';
import type { LoginResult } from '@/core/api/user';
import { callApi } from '@/core/net/callApi';
import { deleteAcctountListByUserid } from '@/core/login/accounts';
import { beginLogin, openForNextUser, switchAcctountGetuserinfo } from '@/core/login/completion';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';

/**
 * Switches to a saved account, and shows the Mine tab while it loads. If the server no longer accepts its login, removes the account and opens
 * the login. The switch is cancelled when the user leaves the page, or opens another one above the tabs.
 */
export async function moveToAccount(userId: string, account: LoginResult): Promise<void> {
  const page = frontPage();
  const isWanted = beginLogin();
  await ToastUtil.showLoading(async () => {
    const answer = await callApi(isLoginByRefreshToken, { RefreshToken: account.RefreshToken });
    if (!isWanted() || !page.isInFront()) return;
    if (answer?.IsLogin) {
      openForNextUser();
      const isWaiting = () => isWanted() && !Router.closedBy('/Mine').length;
      if (await switchAcctountGetuserinfo(account, isWaiting))
        ToastUtil.showText(t('switched_to', { name: account.UserName }));
    } else {
      deleteAcctountListByUserid(userId);
      Router.login();
    }
  });
}
