import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { checkTradeState } from '@/core/api/steam';
import { callApi, Failure } from '@/core/net/callApi';
import { usePoll } from '@/core/net/queries';
import { getCheckProgress, type TradeStateCheckResult } from '../api';

const EVERY = 1000;
/** A check counts as lost after this many seconds without progress. */
const PATIENCE = 60;

type Check = 'starting' | 'tooFast' | 'lost' | { markId: string } | { result: TradeStateCheckResult };

/** Starts a check on the server, and polls until it has ended. */
export function useTradeStateCheck(onEnd: () => void): [Check, checkAgain: () => void] {
  const [check, setCheck] = useState<Check>('starting');
  const requests = useRef<AbortController>(undefined);
  const waited = useRef({ since: 0, done: 0 });

  const end = (how: Check) => {
    requests.current?.abort();
    setCheck(how);
    onEnd();
  };
  // Without an id, the progress can't be queried.
  const started = useEffectEvent((markId?: string) => (markId ? setCheck({ markId }) : end('lost')));
  const refused = useEffectEvent((error: unknown) =>
    end(error instanceof Failure && !error.isUnreached ? 'tooFast' : 'lost'),
  );
  const isStarting = check === 'starting';
  useEffect(() => {
    if (!isStarting) return;
    const own = new AbortController();
    const { signal } = own;
    requests.current = own;
    waited.current = { since: 0, done: 0 };
    callApi(checkTradeState, { IsUpdateAvaAndNickName: false, SteamId: '' }, { signal, isQuery: true }).then(
      (answer) => !signal.aborted && started(answer?.MarkId),
      (error: unknown) => !signal.aborted && refused(error),
    );
  }, [isStarting]);
  useEffect(() => () => requests.current?.abort(), []);

  const markId = typeof check === 'object' && 'markId' in check ? check.markId : undefined;
  usePoll(
    async () => {
      const signal = requests.current?.signal;
      const { Total, SuccessCount, Result } = await callApi(
        getCheckProgress,
        { markId: markId! },
        { signal, quiet: true },
      );
      if (signal?.aborted) return;
      if (!Total || SuccessCount === Total) end(Result ? { result: Result } : 'lost');
      else if (SuccessCount > waited.current.done) waited.current = { since: 0, done: SuccessCount };
    },
    EVERY,
    !!markId,
  );
  // A timer of its own, since the requests for the progress may stay unanswered.
  usePoll(
    async () => {
      waited.current.since++;
      if (waited.current.since >= PATIENCE) end('lost');
    },
    EVERY,
    isStarting || !!markId,
  );
  return [check, () => setCheck('starting')];
}
