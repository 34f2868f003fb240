import { getPayState, type PayState } from '@/core/api/payments';
import { callApi } from '@/core/net/callApi';
import { pollState } from '@/trade/payment/state';
import { getDepositState } from '../api';
import type { Business } from './businesses';

type Query = Business['confirmedBy'];

const queryOnce = (query: Query, id: string, signal: AbortSignal) => {
  const options = { quiet: true, signal };
  if (!query) return callApi(getPayState, { payOrderId: id }, options);
  return callApi(getDepositState, { furnaceId: id, ...(query === 'extension' && { type: 1 }) }, options);
};

/** Polls whether the money has arrived; see `pollState`. Without a number nobody knows. */
export const queryState = async (query: Query, id: string, once: boolean): Promise<PayState | undefined> =>
  id ? pollState((signal) => queryOnce(query, id, signal), once) : undefined;
