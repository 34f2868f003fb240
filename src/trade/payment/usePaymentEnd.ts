import { useEffect, useEffectEvent } from 'react';
import { useScreenKey } from '@/core/navigation/router';

/** How a payment ends. "unsure": neither a success nor a failure was confirmed yet; another end may follow. */
export type End = 'paid' | 'unpaid' | 'unsure';

interface Ended<Answer> {
  end: End;
  /** The response to the request that has created it, with the numbers of what it has created. */
  response: Answer;
}

/** By the keys of their screens. */
const openers = new Map<string, (ended: Ended<never>) => void>();

/** Tells the screen that has opened the cash desk, if it is still open, and no other: money may come late, while the next form is filled in. */
export const tellOpener = (opener: string | undefined, ended: Ended<unknown>): void =>
  openers.get(opener ?? '')?.(ended as Ended<never>);

/** Runs when something has ended that this screen has had paid. */
export function usePaymentEnd<Answer>(listener: (ended: Ended<Answer>) => void): void {
  const key = useScreenKey();
  const latest = useEffectEvent(listener);
  useEffect(() => {
    openers.set(key, (ended) => latest(ended));
    return () => void openers.delete(key);
  }, [key]);
}
