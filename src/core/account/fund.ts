import { useEffect } from 'react';
import { getPurchaseFund, type PurchaseFundTotals } from '@/core/api/payments';
import { listen } from '@/core/events';
import { compareMoney, type Amount } from '@/core/helpers/money';
import { refetch, useApiQuery, type QueryResult } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';

// One listener for all screens that show the fund.
listen('RefreshInWantBuyNoti', () => void refetch(getPurchaseFund));

/** What is in the fund that backs purchase requests. */
export function usePurchaseFund(when = true): QueryResult<PurchaseFundTotals> {
  const isOn = useIsSignedIn() && when;
  const fund = useApiQuery(getPurchaseFund, undefined, { when: isOn, quiet: true });
  const { refresh } = fund;
  // Other screens keep it cached, while every supply takes something out: a screen that opens asks again.
  useEffect(() => {
    if (isOn) void refresh();
  }, [isOn, refresh]);
  return fund;
}

/** The fund has to cover one item, and not the whole count. While it is unknown, nothing is said to be short. */
export const isFundShort = (balance: Amount, price: Amount): boolean =>
  balance !== undefined && balance !== null && compareMoney(balance, price) < 0;
