import { useState, useSyncExternalStore } from 'react';

/** Prices that are typed into the rows of a list, by row. They outlive the rows, which are recycled. */
export interface PriceDrafts {
  get: (row: string) => string;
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
    fill: (prices) => change(new Map([...now, ...prices])),
    clear: () => change(new Map()),
    listen: (listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/** A key press re-renders the row that it is typed into, and not the list. */
export const usePriceDrafts = (): PriceDrafts => useState(makeDrafts)[0];

export const usePriceDraft = ({ get, listen }: PriceDrafts, row: string): string =>
  useSyncExternalStore(
    listen,
    () => get(row),
    () => get(row),
  );
