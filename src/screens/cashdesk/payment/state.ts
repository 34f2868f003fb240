import { getPayState, type PayState } from '@/core/api/payments';
import { callApi } from '@/core/net/callApi';
import { getDepositState } from '../api';
import type { Business } from './businesses';

const INTERVAL = 1000;
const ATTEMPTS = 5;
/** Aborts the last query. */
const TIMEOUT = 6000;

type Query = NonNullable<Business['confirmedBy']>;

const queryOnce = (query: Query, id: string, signal: AbortSignal) => {
  const options = { quiet: true, signal };
  if (query === 'payment') return callApi(getPayState, { payOrderId: id }, options);
  return callApi(getDepositState, { furnaceId: id, ...(query === 'extension' && { type: 1 }) }, options);
};

export const pause = () => new Promise((resolve) => setTimeout(resolve, INTERVAL));

/**
 * Polls whether the money has arrived, until the server says yes or no; with `once`, until it says anything. Failed queries are
 * repeated. `undefined`: there was no response at all.
 */
export async function queryState(query: Query, id: string, once = false): Promise<PayState | undefined> {
  const late = new AbortController();
  const timer = setTimeout(() => late.abort(), TIMEOUT);
  let state: PayState | undefined;
  for (let count = 0; count < ATTEMPTS && !late.signal.aborted; count++) {
    if (count) await pause();
    const response = await queryOnce(query, id, late.signal).catch(() => undefined);
    state = response?.State ?? state;
    if (response && (once || state !== '等待支付')) break;
  }
  clearTimeout(timer);
  return state;
}
