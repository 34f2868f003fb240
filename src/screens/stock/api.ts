import { change, read } from '@/core/contract';
import type { GoodsTypeCondition, PropertyCondition } from '@/core/api/market';
import type { StockItem, StockOwner } from '@/core/api/stock';

export interface RiseAndFallQuery extends StockOwner {
  /** In yuan; 0 for no limit. */
  StartPice: number;
  StartRentPice: 0;
  /** 0 unsorted, 1 by price, 2 by cost price, 3 by difference. */
  SortKey: number;
  /** -1 unsorted, 0 ascending, 1 descending. */
  SortType: number;
  GoodsType: readonly GoodsTypeCondition[];
  Property: readonly PropertyCondition[];
  Color: readonly string[];
  /** 1 merges identical items into one row. */
  ShowType: 0 | 1;
}

/** An item of the user with the lowest price on the market, which is 0 without a listing. */
type ValuedItem = StockItem & { SellMinPrice: number };
export interface GainItem extends ValuedItem {
  Items: ValuedItem[];
  /** The difference to the cost price; `null` if that isn't known. */
  DiffPrice: number | null;
}

/** A page of items, with the sums of all items in yuan. */
export interface RiseAndFallSummary {
  SumCount: number;
  SumSellPrice: number;
  SumBasePrice: number;
  SumRiseAndFallPrice: number;
  ResultList: GainItem[] | null;
}

/** Current prices compared with cost prices. The server sends the whole list at once. */
export const queryRiseAndFall = read<RiseAndFallQuery, RiseAndFallSummary>(
  'POST SteamUserProfile/QueryStockRiseAndFall',
);

/** The items without a cost price, all in one response. */
export const queryMissingBasePrices = read<
  StockOwner & { ShowType: 0 | 1 },
  { TotalCount: number; ResultList: GainItem[] | null }
>('POST SteamUserProfile/QueryBasePriceIsNullStock');

export const saveBasePrices = change<{ AssetId: string; GameId: string; BasePrice: string }[], unknown>(
  'POST SteamUserProfile/BatchUpdateBasePrice',
);

/** Sets one cost price for several identical items. `StreamGameID` is the server's spelling. */
export const saveBasePriceOfAll = change<{ AssetIds: string[]; StreamGameID: string; BasePrice: string }, unknown>(
  'POST SteamUserProfile/BatchUpdateBasePriceOrMemo',
);
