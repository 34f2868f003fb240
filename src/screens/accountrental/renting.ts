import { callApi, shownFailure } from '@/core/net/callApi';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { unlessLeft } from '@/core/navigation/place';
import { getAccountState } from './api';

/** Ends the action when somebody else has the account by now, and says so. */
export async function needAvailable(KLVId: string): Promise<void> {
  const state = await unlessLeft(callApi(getAccountState, { KLVId }));
  if (Number(state?.State) === 1) return;
  ToastUtil.showText(t('ra_account_taken'));
  throw shownFailure();
}

/** Run it in a `useAction`. */
export async function rentAccount(KLVId: string): Promise<void> {
  await needAvailable(KLVId);
  Router.navigate('/OrderRentAccountReRent', { shopId: KLVId });
}
