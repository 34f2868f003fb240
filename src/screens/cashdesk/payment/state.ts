import { getPayState, type PayState } from '@/core/api/payments';
import { callApi } from '@/core/net/callApi';
import { pollState } from '@/trade/payment/state';
import { getDepositState } from '../api';
import type { Business } from './businesses';

type Query = NonNullable<Business['confirmedBy']>;

const queryOnce = (query: Query, id: string, signal: AbortSignal) => {
  const options = { quiet: true, signal };
  if (query === 'payment') return callApi(getPayState, { payOrderId: id }, options);
  return callApi(getDepositState, { furnaceId: id, ...(query === 'extension' && { type: 1 }) }, options);
};

/** Polls whether the money has arrived; see `pollState`. */
export const queryState = (query: Query, id: string, once = false): Promise<PayState | undefined> =>
  pollState((signal) => queryOnce(query, id, signal), once);
