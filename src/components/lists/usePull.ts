import { useState } from 'react';
import { showFailure } from '@/core/net/actions';
import { connection } from '@/core/net/connection';
import { failureSince, retryFailedQueries } from '@/core/net/queries';
import { reload } from '@/core/net/reload';

/** A pull loads the whole page, not just its list: also parts that have failed. Its spinner shows until `onRefresh` has ended. */
export function usePull(onRefresh: () => Promise<unknown>) {
  const [isPulled, setPulled] = useState(false);
  const pull = () => {
    const began = Date.now();
    setPulled(true);
    // Whoever asks again is told again that there is no connection.
    connection.isLossSaid = false;
    reload();
    // First: a list cancels a request that is on its way, and would send the retry's again.
    void onRefresh().finally(() => {
      setPulled(false);
      const failure = failureSince(began);
      if (failure) showFailure(failure);
    });
    void retryFailedQueries();
  };
  return { isPulled, pull };
}
