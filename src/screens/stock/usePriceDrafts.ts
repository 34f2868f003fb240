import { useState } from 'react';
import type { StockItem } from '@/core/api/stock';
import { useEntered } from '@/core/navigation/leaving';
import { makeShared, useShared, type Shared } from '@/core/shared';

type Row = Pick<StockItem, 'Items'>;
type Prices = ReadonlyMap<string, string>;

/** The typed prices of a list. They are stored by item, since the rows are recycled, merged and split. */
export interface PriceDrafts {
  prices: Shared<Prices>;
  fill: (prices: readonly (readonly [row: Row, price: string])[]) => void;
}

function makeDrafts(): PriceDrafts {
  const prices = makeShared<Prices>(new Map());
  const fill: PriceDrafts['fill'] = (filled) => {
    const own = filled.flatMap(([{ Items }, price]) => Items.map(({ AssetId }) => [AssetId, price] as const));
    prices.set(new Map([...prices.get(), ...own]));
  };
  return { prices, fill };
}

const areFilled = (prices: Prices): boolean => [...prices.values()].some(Boolean);

/** The cost price of a row's items; empty if they differ. */
function priceOf(prices: Prices, { Items }: Row): string {
  const [price = '', ...others] = new Set(Items.map(({ AssetId }) => prices.get(AssetId)));
  return others.length ? '' : price;
}

/** Stores typed prices outside React's state, so that a key press only re-renders its row and not the list. */
export function usePriceDrafts() {
  const [{ prices, fill }] = useState(makeDrafts);
  // A row's fields unmount when it scrolls out of view, and some prices are never typed, so this checks the drafts.
  useEntered(useShared(prices, areFilled));
  return { prices, fill, get: (row: Row) => priceOf(prices.get(), row), areFilled: () => areFilled(prices.get()) };
}

export const usePriceDraft = ({ prices }: PriceDrafts, row: Row): string =>
  useShared(prices, (now) => priceOf(now, row));
