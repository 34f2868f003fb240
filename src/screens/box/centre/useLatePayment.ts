import { useState } from 'react';
import { usePoll } from '@/core/net/queries';

const EVERY = 2000;
const PATIENCE = 60_000;

/**
 * The payment app reports a success before the server has the money. After `expect`, this looks for it again and again for a minute:
 * meanwhile nobody should be asked to pay once more.
 */
export function useLatePayment(isMissing: boolean, look: () => Promise<unknown>) {
  const [until, setUntil] = useState<number>();
  const isAwaited = until !== undefined;
  if (isAwaited && !isMissing) setUntil(undefined);
  usePoll(async () => (Date.now() < until! ? look() : setUntil(undefined)), EVERY, isAwaited);
  return { isAwaited, expect: () => setUntil(Date.now() + PATIENCE) };
}
