import { useRef } from 'react';
import { hashKey } from '@tanstack/react-query';
import { CashDeskType } from '@/trade/payment/payable';
import { useEveryPaymentEnd } from '@/trade/payment/usePaymentEnd';
import { rechargeFund } from './publishing';
import { usePage } from '@/core/navigation/page';

/**
 * Recharges the fund for something that the user has confirmed, and goes on with that once the money may be there. `form`: what is entered.
 * Whoever has changed it since, or left the cash desk and begun anew, gets nothing published that they no longer see.
 */
export function useRecharge<Confirmed>(
  type: typeof CashDeskType.fund | typeof CashDeskType.fundForCases,
  form: unknown,
  goOn: (confirmed: Confirmed) => void,
) {
  const page = usePage();
  const kept = useRef<{ confirmed: Confirmed; form: string }>(undefined);
  const now = hashKey([form]);
  useEveryPaymentEnd(({ end }) => {
    // The cash desk stays open, and the next try may succeed.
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
