import { useEffect, useEffectEvent, useState, type SetStateAction } from 'react';
import { hasEnteredSince, noteEntry } from '@/core/navigation/leaving';
import { usePage } from '@/core/navigation/page';
import type { PaymentState } from '@/core/store';

/** How the payment stands when the cash desk closes. After "pending", another end may follow. */
export type End = Extract<PaymentState, 'pending' | 'unpaid' | 'paid'>;

interface Ended<Answer> {
  end: End;
  /** The response to the request that has created it, with the numbers of what it has created. */
  response: Answer;
}
interface Told extends Ended<never> {
  /** When the cash desk opened. */
  entry?: number;
}

const listeners = new Set<(opener: string | undefined, told: Told) => void>();

/** Tells the screen that has opened the cash desk, if it is still open, and no other: money may come late, while the next form is filled in. */
export const tellOpener = (opener: string | undefined, told: Ended<unknown> & Pick<Told, 'entry'>): void =>
  listeners.forEach((listener) => listener(opener, told as Told));

/**
 * Runs when something has ended that this screen has had paid, also when money comes late. `isNext`: what is entered there by now is for the
 * next payment, and has to stay.
 */
export function useEveryPaymentEnd<Answer>(listener: (ended: Ended<Answer> & { isNext: boolean }) => void): void {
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
 * The same for a form, which may close or begin anew then: money that comes while the next payment is filled in leaves it alone. A toast tells
 * of that. What is entered stands in `useUntilPaid`.
 */
export const usePaymentEnd = <Answer>(listener: (ended: Ended<Answer>) => void): void =>
  useEveryPaymentEnd<Answer>(({ isNext, ...ended }) => {
    if (!isNext) listener(ended);
  });

/** A record is changed as it is by then: phones fill several fields in at once, and render afterwards. */
type Entered<Value> = [Value] extends [object] ? (now: Value) => Value : Value;

/**
 * `useState` for what is entered for a payment: it is `empty` again once that is paid, or may be. What was entered after the cash desk had
 * opened stays, however late the money comes.
 */
export function useUntilPaid<Value>(empty: Value, first = empty): [Value, (next: Entered<Value>) => void] {
  const page = usePage();
  const [value, keep] = useState(first);
  usePaymentEnd(({ end }) => {
    if (end !== 'unpaid') keep(empty);
  });
  const enter = (next: Entered<Value>) => {
    noteEntry(page.key);
    keep(next as SetStateAction<Value>);
  };
  return [value, enter];
}
