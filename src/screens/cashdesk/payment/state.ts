import { getPayState, type PayState } from '@/core/api/payments';
import { callApi } from '@/core/net/callApi';
import { getDepositState } from '../api';
import type { Business } from './businesses';

const EVERY = 1000;
const MOST = 5;
/** The last question has until then. */
const LATEST = 6000;

type Asked = NonNullable<Business['asks']>;

const askOnce = (who: Asked, id: string, signal: AbortSignal) => {
  const options = { quiet: true, signal };
  if (who === 'payment') return callApi(getPayState, { payOrderId: id }, options);
  return callApi(getDepositState, { furnaceId: id, ...(who === 'extension' && { type: 1 }) }, options);
};

const pause = () => new Promise((resolve) => setTimeout(resolve, EVERY));

/** Nobody waits longer for what only adds to a result. */
const BRIEFLY = 3000;

/** The answer, or nothing when it fails or takes long. What is under way goes on. */
export const briefly = <Read>(question: Promise<Read>): Promise<Read | undefined> =>
  new Promise((resolve) => {
    const timer = setTimeout(() => resolve(undefined), BRIEFLY);
    question.then(resolve, () => resolve(undefined)).finally(() => clearTimeout(timer));
  });

/**
 * Asks the server whether the money has arrived: until it says yes or no, or with `once` until it says anything.
 * A question that fails is asked again. Nothing: the server has said nothing at all.
 */
export async function askState(who: Asked, id: string, once = false): Promise<PayState | undefined> {
  const late = new AbortController();
  const timer = setTimeout(() => late.abort(), LATEST);
  let state: PayState | undefined;
  for (let count = 0; count < MOST && !late.signal.aborted; count++) {
    if (count) await pause();
    const answer = await askOnce(who, id, late.signal).catch(() => undefined);
    state = answer?.State ?? state;
    if (answer && (once || state !== '等待支付')) break;
  }
  clearTimeout(timer);
  return state;
}
