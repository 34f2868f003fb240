import { getPurchaseFund, type PurchaseFundTotals } from '@/core/api/payments';
import { flipQgFreezeMoneyFirst, getQgFreezeMoneyFirst } from '@/core/api/user';
import { compareMoney, type Amount } from '@/core/helpers/money';
import { callApi } from '@/core/net/callApi';
import { editResponse, useApiQuery, type QueryResult } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';

/** What is in the fund that backs purchase requests. */
export function usePurchaseFund(when = true): QueryResult<PurchaseFundTotals> {
  const isSignedIn = useIsSignedIn();
  return useApiQuery(getPurchaseFund, undefined, { when: isSignedIn && when, quiet: true });
}

/** The fund has to cover one item, and not the whole count. While it is unknown, nothing is said to be short. */
export const isFundShort = (balance: Amount, price: Amount): boolean =>
  balance !== undefined && balance !== null && compareMoney(balance, price) < 0;

/** Sets whether money of unsettled sales pays first. The request only toggles that, and another phone may have done so already. */
export async function setUnsettledFirst(IsFreezeMoney: boolean): Promise<void> {
  const now = await callApi(getQgFreezeMoneyFirst);
  if (!!now.IsFreezeMoney !== IsFreezeMoney) await callApi(flipQgFreezeMoneyFirst);
  editResponse(getQgFreezeMoneyFirst, undefined, () => ({ IsFreezeMoney }));
}
