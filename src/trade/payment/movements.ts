import { renewFunds } from '@/core/account/loaders';
import { t } from '@/core/i18n/texts';
import { callApi, Failure, shownFailure, type CallArguments } from '@/core/net/callApi';
import type { Call } from '@/core/contract';
import { getSubjectInFront } from '@/core/navigation/subject';
import { ToastUtil } from '@/core/ToastUtil';

/** Sends something that the user wants done. A server that answers `false` hasn't done it. */
export async function carryOut<Sent>(call: Call<Sent, boolean>, ...sent: CallArguments<Sent>): Promise<void> {
  if (await callApi(call, ...sent)) return;
  ToastUtil.showText(t('action_not_taken'));
  throw shownFailure();
}

/**
 * Awaits a request that moves money, and reloads what shows it. Without a response nobody knows whether the money has moved:
 * `look` opens the place where it would show, so that the user doesn't send it again.
 */
export async function moveFunds(request: Promise<unknown>, look: () => void): Promise<void> {
  const subject = getSubjectInFront();
  try {
    await request;
    renewFunds();
  } catch (error) {
    if (!(error instanceof Failure) || error.cancelled || !error.is(-1)) throw error;
    ToastUtil.hideAllTips();
    ToastUtil.showLongText(t('may_have_gone_through'));
    renewFunds();
    if (getSubjectInFront() === subject) look();
    throw shownFailure();
  }
}
