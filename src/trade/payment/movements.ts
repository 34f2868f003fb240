import { renewFunds } from '@/core/account/loaders';
import { t } from '@/core/i18n/texts';
import { callApi, Failure, shownFailure, type CallArguments } from '@/core/net/callApi';
import type { Call } from '@/core/contract';
import { getSubjectInFront } from '@/core/navigation/subject';
import { ToastUtil } from '@/core/ToastUtil';

/** Says so, and ends the action, when the server answers `false`: it hasn't done what the user wants. */
export function needDone(answer: unknown): void {
  if (answer !== false) return;
  ToastUtil.showText(t('action_not_taken'));
  throw shownFailure();
}

/** Sends something that is only done when the server says so. */
export async function carryOut<Sent>(call: Call<Sent, boolean>, ...sent: CallArguments<Sent>): Promise<void> {
  needDone(!!(await callApi(call, ...sent)));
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
