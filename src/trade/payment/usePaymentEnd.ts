import { useEffect, useEffectEvent } from 'react';
import { hasEnteredSince } from '@/core/navigation/leaving';
import { usePage } from '@/core/navigation/page';
import type { PaymentState } from '@/core/store';

/** The state of a payment when the cash desk closes. "pending" can be followed by another state. */
export type End = Extract<PaymentState, 'pending' | 'unpaid' | 'paid'>;

interface Ended<Answer> {
  end: End;
  /** The response to the payment request, with the numbers of what it has created. */
  response: Answer;
  /** The payment request has created an order, which exists even if it isn't paid. */
  isOrdered?: boolean;
}
interface Told extends Ended<never> {
  /** The time when the cash desk was opened. */
  entry?: number;
}

const listeners = new Set<(opener: string | undefined, told: Told) => void>();

/** Tells the result to the screen that has opened the cash desk, if that is still open. */
export const tellOpener = (opener: string | undefined, told: Ended<unknown> & Pick<Told, 'entry'>): void =>
  listeners.forEach((listener) => listener(opener, told as Told));

/**
 * Called for each result of a payment that this screen has started, even if the money arrives late. `isNext`: the form
 * has been edited since, for another payment, and must not be cleared.
 */
export function usePaymentEnd<Answer>(listener: (ended: Ended<Answer> & { isNext: boolean }) => void): void {
  const page = usePage();
  const latest = useEffectEvent(listener);
  useEffect(() => {
    const hear = (opener: string | undefined, { entry, ...ended }: Told) => {
      if (opener === page.key) latest({ ...ended, isNext: hasEnteredSince(page.key, entry) });
    };
    listeners.add(hear);
    return () => void listeners.delete(hear);
  }, [page.key]);
}

/**
 * Closes or clears a form once its order exists or may have been paid, since its button would order the same again. Input
 * for the next payment stays, even if the money arrives late.
 */
export const useOnceOrdered = (close: () => void): void =>
  usePaymentEnd(({ end, isOrdered, isNext }) => {
    if (!isNext && (isOrdered || end !== 'unpaid')) close();
  });
