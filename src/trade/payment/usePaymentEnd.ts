import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useScreenKey } from '@/core/navigation/router';

/** How a payment ends. "unsure": neither a success nor a failure was confirmed yet; another end may follow. */
export type End = 'paid' | 'unpaid' | 'unsure';

interface Ended<Answer> {
  end: End;
  /** The response to the request that has created it, with the numbers of what it has created. */
  response: Answer;
  /** What `latestEntry` was when the cash desk opened. */
  entry?: number;
}

const listeners = new Set<(opener: string | undefined, ended: Ended<never>) => void>();

/** Tells the screen that has opened the cash desk, if it is still open, and no other: money may come late, while the next form is filled in. */
export const tellOpener = (opener: string | undefined, ended: Ended<unknown>): void =>
  listeners.forEach((listener) => listener(opener, ended as Ended<never>));

/** Runs when something has ended that this screen has had paid. The next may be entered there by now: see `useUntilPaid`. */
export function usePaymentEnd<Answer>(listener: (ended: Ended<Answer>) => void): void {
  const key = useScreenKey();
  const latest = useEffectEvent(listener);
  useEffect(() => {
    const hear = (opener: string | undefined, ended: Ended<never>) => void (opener === key && latest(ended));
    listeners.add(hear);
    return () => void listeners.delete(hear);
  }, [key]);
}

let entries = 0;
/** The number of what was entered last for a payment, on any screen. */
export const latestEntry = (): number => entries;
const nextEntry = (): number => ++entries;

/**
 * `useState` for what is entered for a payment: it is `empty` again once that is paid, or may be. What was entered after the cash desk had
 * opened stays, however late the money comes.
 */
export function useUntilPaid<Value>(empty: Value, first = empty): [Value, (value: Value) => void] {
  const [value, keep] = useState(first);
  const own = useRef(0);
  usePaymentEnd(({ end, entry = 0 }) => {
    if (end !== 'unpaid' && own.current <= entry) keep(empty);
  });
  const enter = (next: Value) => {
    own.current = nextEntry();
    keep(next);
  };
  return [value, enter];
}
