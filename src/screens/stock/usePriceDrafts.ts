import { useState, useSyncExternalStore } from 'react';
import type { StockItem } from '@/core/api/stock';
import { useEntered } from '@/core/navigation/leaving';

type Row = Pick<StockItem, 'Items'>;

/** Prices that are typed into the rows of a list. They are those of the items, and outlive the rows, which are recycled, merged and split. */
export interface PriceDrafts {
  /** What each of a row's items has cost; empty while their prices differ. */
  get: (row: Row) => string;
  areFilled: () => boolean;
  fill: (prices: readonly (readonly [row: Row, price: string])[]) => void;
  listen: (listener: () => void) => () => void;
}

function makeDrafts(): PriceDrafts {
  let now: ReadonlyMap<string, string> = new Map();
  const listeners = new Set<() => void>();
  return {
    get: ({ Items }) => {
      const [price = '', ...others] = new Set(Items.map(({ AssetId }) => now.get(AssetId)));
      return others.length ? '' : price;
    },
    areFilled: () => [...now.values()].some(Boolean),
    fill: (prices) => {
      const filled = prices.flatMap(([{ Items }, price]) => Items.map(({ AssetId }) => [AssetId, price] as const));
      now = new Map([...now, ...filled]);
      listeners.forEach((tell) => tell());
    },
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

export const usePriceDraft = ({ get, listen }: PriceDrafts, row: Row): string =>
  useSyncExternalStore(
    listen,
    () => get(row),
    () => get(row),
  );
