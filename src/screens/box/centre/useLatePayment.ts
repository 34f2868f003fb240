import { useState } from 'react';
import { usePoll } from '@/core/net/queries';

const EVERY = 2000;
const PATIENCE = 60_000;
const UNSURE_PATIENCE = 20_000;

/**
 * The payment app reports a success before the server has the money. After `expect`, this looks for it again and again for a minute:
 * meanwhile nobody should be asked to pay once more. `watch` does so for a shorter time when nobody knows whether something was paid.
 */
export function useLatePayment(isMissing: boolean, look: () => Promise<unknown>) {
  const [search, setSearch] = useState<{ until: number; isAwaited: boolean }>();
  if (search && !isMissing) setSearch(undefined);
  const until = search?.until ?? 0;
  usePoll(async () => (Date.now() < until ? look() : setSearch(undefined)), EVERY, !!search);
  return {
    isAwaited: !!search?.isAwaited,
    expect: () => setSearch({ until: Date.now() + PATIENCE, isAwaited: true }),
    watch: () => setSearch((now) => now ?? { until: Date.now() + UNSURE_PATIENCE, isAwaited: false }),
  };
}
