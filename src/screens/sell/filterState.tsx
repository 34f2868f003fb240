import { createContext, use, useState, type ReactNode } from 'react';
import { stored, useStored } from '@/core/store';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { usePackageFilter } from '@/trade/packages/filter';
import type { PriceSort } from '@/trade/stock/StockSearchView';

/** 1 for all pre-sales, 2 for those on the market, 3 for hidden ones. */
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
    /** Merges identical items. The setting is stored. */
    merage,
    setMerage: (next: boolean) => stored.set(mergeKey, next),
    searchContent,
    setSearchContent,
    priceSort,
    setPriceSort,
    /** The filter of the pre-sales. */
    tradeStatus,
    setTradeStatus,
    goodsFilter: useGoodsFilter('6', fields),
    packageFilter: usePackageFilter(2),
  };
}

/** The search, sort and filter of a page's lists. It lives as long as the Sell tab shows the same game. */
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
