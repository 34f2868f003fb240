import { useState } from 'react';
import { showFailure } from '@/core/net/actions';
import { connection } from '@/core/net/connection';
import { showingFailures } from '@/core/net/callApi';
import { refusalSince } from '@/core/net/queries';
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
    void showingFailures(onRefresh).finally(() => {
      setPulled(false);
      const failure = refusalSince(began);
      if (failure) showFailure(failure);
    });
  };
  return { isPulled, pull };
}
