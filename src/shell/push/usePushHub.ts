import { useEffect } from 'react';
import { answers } from '@/core/answers';
import { useStored } from '@/core/store';
import { keepConnected } from './keepConnected';

const LONGEST = 5000;

/** Ends when the first screen has what it asked for: what the start doesn't need waits for it. */
const firstRows = new Promise<void>((resolve) => {
  const timer = setTimeout(resolve, LONGEST);
  const unsubscribe = answers.getQueryCache().subscribe((event) => {
    if (event.type !== 'updated' || event.action.type !== 'success' || answers.isFetching()) return;
    clearTimeout(timer);
    unsubscribe();
    resolve();
  });
});

/** Keeps the push hub's line open for whoever is signed in. */
export function usePushHub(): void {
  const user = useStored('USERINFO')?.UserId;
  useEffect(() => {
    if (!user) return undefined;
    let isGone = false;
    let disconnect: (() => void) | undefined;
    void firstRows.then(() => {
      if (!isGone) disconnect = keepConnected();
    });
    return () => {
      isGone = true;
      disconnect?.();
    };
  }, [user]);
}
