import { t } from '@/core/i18n/texts';
import { callApi, ifUnanswered, shownFailure, type CallArguments } from '@/core/net/callApi';
import type { Call } from '@/core/contract';
import { getSubjectInFront } from '@/core/navigation/subject';
import { ToastUtil } from '@/core/ToastUtil';

/** Says so, and ends the action, when the server answers `false`: it hasn't done what the user wants. */
export function needDone(answer: unknown, said = t('action_not_taken')): void {
  if (answer !== false) return;
  ToastUtil.showText(said);
  throw shownFailure();
}

/** Sends something that the server may answer with `false`. A success without data is one, too. */
export async function carryOut<Sent>(call: Call<Sent, boolean>, ...sent: CallArguments<Sent>): Promise<void> {
  needDone(await callApi(call, ...sent));
}

/** Awaits a request that moves money. `look` opens the place where it would show. */
export async function moveFunds(request: Promise<unknown>, look: () => void): Promise<void> {
  const subject = getSubjectInFront();
  await request.catch(ifUnanswered(() => void (getSubjectInFront() === subject && look())));
}
