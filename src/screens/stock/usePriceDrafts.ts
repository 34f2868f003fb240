import { useState } from 'react';
import type { StockItem } from '@/core/api/stock';
import { useEntered } from '@/core/navigation/leaving';
import { makeShared, useShared, type Shared } from '@/core/shared';

type Row = Pick<StockItem, 'Items'>;
type Prices = ReadonlyMap<string, string>;

/** Prices that are typed into the rows of a list. They are those of the items, and outlive the rows, which are recycled, merged and split. */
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

/** What each of a row's items has cost; empty while their prices differ. */
function priceOf(prices: Prices, { Items }: Row): string {
  const [price = '', ...others] = new Set(Items.map(({ AssetId }) => prices.get(AssetId)));
  return others.length ? '' : price;
}

/** A key press re-renders the row that it is typed into, and not the list. */
export function usePriceDrafts() {
  const [{ prices, fill }] = useState(makeDrafts);
  // The fields of a row go as it scrolls out of sight, and some prices were never typed.
  useEntered(useShared(prices, areFilled));
  return { prices, fill, get: (row: Row) => priceOf(prices.get(), row), areFilled: () => areFilled(prices.get()) };
}

export const usePriceDraft = ({ prices }: PriceDrafts, row: Row): string =>
  useShared(prices, (now) => priceOf(now, row));
