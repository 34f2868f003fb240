import { getPurchaseFund, type PurchaseFundTotals } from '@/core/api/payments';
import { listen } from '@/core/events';
import { compareMoney, type Amount } from '@/core/helpers/money';
import { refetch, useApiQuery, type QueryResult } from '@/core/net/queries';
import { useStored } from '@/core/store';

// One listener for all screens that show the fund.
listen('RefreshInWantBuyNoti', () => void refetch(getPurchaseFund));

/** What is in the fund that backs purchase requests. */
export function usePurchaseFund(when = true): QueryResult<PurchaseFundTotals> {
  const isIn = useStored('ISLOGIN') === true;
  return useApiQuery(getPurchaseFund, undefined, { when: isIn && when, quiet: true });
}

/** The fund has to cover one item, and not the whole count. While it is unknown, nothing is said to be short. */
export const isFundShort = (balance: Amount, price: Amount): boolean =>
  balance !== undefined && balance !== null && compareMoney(balance, price) < 0;
