import { useSyncExternalStore } from 'react';

/** A withdrawal waits for its response. Leaving the screen that has sent it doesn't call it back. */
let isUnderWay = false;
const watchers = new Set<() => void>();

function change(next: boolean): void {
  isUnderWay = next;
  watchers.forEach((tell) => tell());
}

export const useIsWithdrawing = (): boolean =>
  useSyncExternalStore(
    (listener) => {
      watchers.add(listener);
      return () => void watchers.delete(listener);
    },
    () => isUnderWay,
  );

export function asWithdrawal<Read>(request: Promise<Read>): Promise<Read> {
  change(true);
  return request.finally(() => change(false));
}
