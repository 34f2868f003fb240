import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { callApi, shownFailure } from '@/core/net/callApi';
import type { Call } from '@/core/contract';
import { rememberPlace } from '@/core/navigation/place';
import { ToastUtil } from '@/core/ToastUtil';

/** What moves money, and has no response yet. Leaving the screen that has sent it doesn't call it back. */
const underWay = new Set<string>();
const nameOf = ({ path }: Pick<Call, 'path'>, of = '') => `${session.owner} ${path} ${of}`;

/** Ends an action that would move money again while nobody knows about the last time. */
export function needAnswered(call: Pick<Call, 'path'>, of?: string): void {
  if (!underWay.has(nameOf(call, of))) return;
  ToastUtil.showText(t('still_waiting'));
  throw shownFailure();
}

/**
 * Sends what moves money. It isn't sent again before there is a response, also not by somebody who has left the screen and opened it anew.
 * `of`: what it is about, where the same for something else needn't wait. `said`: tells whoever has gone elsewhere meanwhile that it has
 * succeeded. An action that asks for something else before it calls `needAnswered` first.
 */
export async function moveFunds<Sent, Read>(
  call: Call<Sent, Read>,
  sent: Sent,
  { of, said }: { of?: string; said?: string } = {},
): Promise<Read> {
  needAnswered(call, of);
  const name = nameOf(call, of);
  const isHere = rememberPlace();
  underWay.add(name);
  try {
    // Whoever reads it has declared the call `withRecord`.
    const answer = (await callApi(call as Call<unknown, Read>, sent)) as Read;
    if (said && !isHere()) ToastUtil.showText(said);
    return answer;
  } finally {
    underWay.delete(name);
  }
}
