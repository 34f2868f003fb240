import { change, read } from '@/core/contract';
import type { GoodsTypeCondition, PropertyCondition } from '@/core/api/market';
import type { StockItem, StockOwner } from '@/core/api/stock';

export interface RiseAndFallQuery extends StockOwner {
  /** Yuan; 0: all prices. */
  StartPice: number;
  StartRentPice: 0;
  /** 0 none, 1 price, 2 cost price, 3 difference. */
  SortKey: number;
  /** -1 none, 0 ascending, 1 descending. */
  SortType: number;
  GoodsType: readonly GoodsTypeCondition[];
  Property: readonly PropertyCondition[];
  Color: readonly string[];
  /** 1: identical items are one row. */
  ShowType: 0 | 1;
}

/** An own item, and the lowest price on the market: 0 without a listing. */
type ValuedItem = StockItem & { SellMinPrice: number };
export interface GainItem extends ValuedItem {
  Items: ValuedItem[];
  /** The difference to the cost price, where that is known. */
  DiffPrice: number | null;
}

/** The sums count all items, in yuan. */
export interface RiseAndFallSummary {
  SumCount: number;
  SumSellPrice: number;
  SumBasePrice: number;
  SumRiseAndFallPrice: number;
  ResultList: GainItem[] | null;
}

/** Today's prices beside what the user has paid: the whole list at once. */
export const queryRiseAndFall = read<RiseAndFallQuery, RiseAndFallSummary>(
  'POST SteamUserProfile/QueryStockRiseAndFall',
);

/** The items without a cost price, all at once. */
export const queryMissingBasePrices = read<
  StockOwner & { ShowType: 0 | 1 },
  { TotalCount: number; ResultList: GainItem[] | null }
>('POST SteamUserProfile/QueryBasePriceIsNullStock');

export const saveBasePrices = change<{ AssetId: string; GameId: string; BasePrice: string }[], unknown>(
  'POST SteamUserProfile/BatchUpdateBasePrice',
);

/** One price for several identical items. The second field is spelled so. */
export const saveBasePriceOfAll = change<{ AssetIds: string[]; StreamGameID: string; BasePrice: string }, unknown>(
  'POST SteamUserProfile/BatchUpdateBasePriceOrMemo',
);
