import { callApi, shownFailure } from '@/core/net/callApi';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { getAccountState } from './api';

/** Shows a toast and rejects when the account has been rented by somebody else. */
export async function needAvailable(KLVId: string): Promise<void> {
  const state = await callApi(getAccountState, { KLVId });
  if (Number(state?.State) === 1) return;
  ToastUtil.showText(t('ra_account_taken'));
  throw shownFailure();
}

/** Opens the order page if the account is still available. Call it in a `useAction`, which handles rejections. */
export async function rentAccount(page: OpenPage, KLVId: string): Promise<void> {
  await needAvailable(KLVId);
  page.navigate('/OrderRentAccountReRent', { shopId: KLVId });
}
