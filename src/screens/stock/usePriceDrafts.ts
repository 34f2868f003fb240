import { useState, useSyncExternalStore } from 'react';
import { useEntered } from '@/core/navigation/leaving';

/** Prices that are typed into the rows of a list, by row. They outlive the rows, which are recycled. */
export interface PriceDrafts {
  get: (row: string) => string;
  areFilled: () => boolean;
  fill: (prices: Iterable<readonly [row: string, price: string]>) => void;
  clear: () => void;
  listen: (listener: () => void) => () => void;
}

function makeDrafts(): PriceDrafts {
  let now: ReadonlyMap<string, string> = new Map();
  const listeners = new Set<() => void>();
  const change = (next: typeof now) => {
    now = next;
    listeners.forEach((tell) => tell());
  };
  return {
    get: (row) => now.get(row) ?? '',
    areFilled: () => [...now.values()].some(Boolean),
    fill: (prices) => change(new Map([...now, ...prices])),
    clear: () => change(new Map()),
    listen: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/** A key press re-renders the row that it is typed into, and not the list. */
export function usePriceDrafts(): PriceDrafts {
  const [drafts] = useState(makeDrafts);
  // The fields of a row go as it scrolls out of sight, and some prices were never typed.
  useEntered(useSyncExternalStore(drafts.listen, drafts.areFilled, drafts.areFilled));
  return drafts;
}

export const usePriceDraft = ({ get, listen }: PriceDrafts, row: string): string =>
  useSyncExternalStore(
    listen,
    () => get(row),
    () => get(row),
  );
