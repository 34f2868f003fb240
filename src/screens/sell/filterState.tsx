import { createContext, use, useState, type ReactNode } from 'react';
import { stored, useStored } from '@/core/store';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { usePackageFilter } from '@/trade/packages/filter';
import type { PriceSort } from '@/trade/stock/StockSearchView';

/** 1 all, 2 on the market, 3 hidden. */
export type TradeStatus = 1 | 2 | 3;

const fields = [
  'GoodsType',
  'Property',
  'Color',
  'SkinId',
  'Tradable',
  'StartPice',
  'EndPice',
  'StartPaintWear',
  'EndPaintWear',
] as const;

function useFilterState(mergeKey: 'SellShowMergeKey' | 'RentOutShowMergeKey') {
  const merage = useStored(mergeKey) === true;
  const [searchContent, setSearchContent] = useState('');
  const [priceSort, setPriceSort] = useState<PriceSort>(-1);
  const [tradeStatus, setTradeStatus] = useState<TradeStatus>(1);
  return {
    /** Identical items are one row: a choice that outlives the tab. */
    merage,
    setMerage: (next: boolean) => stored.set(mergeKey, next),
    searchContent,
    setSearchContent,
    priceSort,
    setPriceSort,
    /** Of pre-sales. */
    tradeStatus,
    setTradeStatus,
    goodsFilter: useGoodsFilter('6', fields),
    packageFilter: usePackageFilter(2),
  };
}

/** What the lists of a page are searched, sorted and filtered by. It lives as long as the Sell tab shows one game. */
export type SellFilter = ReturnType<typeof useFilterState>;

const Sale = createContext<SellFilter | undefined>(undefined);
const RentOut = createContext<SellFilter | undefined>(undefined);

export const SellFilterDataProvider = ({ children }: { children: ReactNode }) => (
  <Sale value={useFilterState('SellShowMergeKey')}>{children}</Sale>
);
export const RentOutSellFilterDataProvider = ({ children }: { children: ReactNode }) => (
  <RentOut value={useFilterState('RentOutShowMergeKey')}>{children}</RentOut>
);

export function useSellDataFilter(): SellFilter {
  const filter = use(Sale);
  if (!filter) throw new Error('useSellDataFilter must be used within a SellFilterDataProvider');
  return filter;
}

export function useRentOutDataFilter(): SellFilter {
  const filter = use(RentOut);
  if (!filter) throw new Error('useRentOutDataFilter must be used within a RentOutSellFilterDataProvider');
  return filter;
}
