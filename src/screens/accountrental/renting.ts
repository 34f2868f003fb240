import { callApi, shownFailure } from '@/core/net/callApi';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { getAccountState } from './api';

/** Ends the action when somebody else has the account by now, and says so. */
export async function needAvailable(KLVId: string): Promise<void> {
  const state = await callApi(getAccountState, { KLVId });
  if (Number(state?.State) === 1) return;
  ToastUtil.showText(t('ra_account_taken'));
  throw shownFailure();
}

/** Run it in a `useAction`. */
export async function rentAccount(page: OpenPage, KLVId: string): Promise<void> {
  await needAvailable(KLVId);
  page.navigate('/OrderRentAccountReRent', { shopId: KLVId });
}
