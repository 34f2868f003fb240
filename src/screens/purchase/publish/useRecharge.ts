import { useRef } from 'react';
import { hashKey } from '@tanstack/react-query';
import { CashDeskType } from '@/trade/payment/payable';
import { usePaymentEnd } from '@/trade/payment/usePaymentEnd';
import { rechargeFund } from './publishing';
import { usePage } from '@/core/navigation/page';

/**
 * Recharges the fund for something that the user has confirmed, and continues with it once the money may have arrived.
 * `form` is the content of the form: if it has changed since, or the user has left the cash desk and started again,
 * nothing is published.
 */
export function useRecharge<Confirmed>(
  type: typeof CashDeskType.fund | typeof CashDeskType.fundForCases,
  form: unknown,
  goOn: (confirmed: Confirmed) => void,
) {
  const page = usePage();
  const kept = useRef<{ confirmed: Confirmed; form: string }>(undefined);
  const now = hashKey([form]);
  usePaymentEnd(({ end }) => {
    // After a failed payment the cash desk stays open for another try.
    if (end === 'unpaid') return;
    const held = kept.current;
    kept.current = undefined;
    if (held?.form === now) goOn(held.confirmed);
  });
  return {
    recharge: (missing: string, confirmed: Confirmed): Promise<void> => {
      kept.current = { confirmed, form: now };
      return rechargeFund(page, missing, type);
    },
    forget: () => void (kept.current = undefined),
  };
}
