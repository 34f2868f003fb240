import { getDepositState, getPayState, type PayState } from '@/core/api/payments';
import { pause } from '@/core/helpers/pause';
import { callApi } from '@/core/net/callApi';
import type { KeptPayment } from '@/core/store';

const INTERVAL = 1000;
const ATTEMPTS = 5;
/** Aborts the last query. */
const TIMEOUT = 6000;

/**
 * Polls whether the money has arrived, until the server says yes or no; with `once`, until it says anything. Failed queries are
 * repeated. `undefined`: there was no response at all.
 */
async function pollState(
  query: (signal: AbortSignal) => Promise<{ State: PayState } | null>,
  once = false,
): Promise<PayState | undefined> {
  const late = new AbortController();
  const timer = setTimeout(() => late.abort(), TIMEOUT);
  let state: PayState | undefined;
  for (let count = 0; count < ATTEMPTS && !late.signal.aborted; count++) {
    if (count) await pause(INTERVAL);
    const response = await query(late.signal).catch(() => undefined);
    state = response?.State ?? state;
    if (response && (once || state !== '等待支付')) break;
  }
  clearTimeout(timer);
  return state;
}

type Asked = Pick<KeptPayment, 'payOrderId' | 'confirmedBy'>;

function queryOnce({ payOrderId, confirmedBy }: Asked, signal: AbortSignal) {
  const options = { quiet: true, signal };
  if (!confirmedBy) return callApi(getPayState, { payOrderId }, options);
  return callApi(getDepositState, { furnaceId: payOrderId, ...(confirmedBy === 'extension' && { type: 1 }) }, options);
}

/** Polls whether the money of a payment has arrived; see `pollState`. Without a number nobody knows. */
export const queryState = async (payment: Asked, once: boolean): Promise<PayState | undefined> =>
  payment.payOrderId ? pollState((signal) => queryOnce(payment, signal), once) : undefined;
