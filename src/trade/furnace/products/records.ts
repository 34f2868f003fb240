import type { GoodsProperty } from '@/core/api/market';
import type { TextKey } from '@/core/i18n/texts';

/** Items that the platform keeps for users after a trade-up. Money in yuan. */

export type Numeric = number | string;

export enum ProductState {
  inStock = 0,
  preSale = 1,
  onSale = 2,
  withdrawing = 3,
  sold = 4,
  withdrawn = 5,
  inTrade = 6,
}

/** What a card shows of it. */
export interface ProductInfo {
  Id: string;
  AssetId: string;
  GoodsId?: string;
  SPName: string;
  GoodsImg: string;
  Property?: GoodsProperty[] | null;
  /** 2 to 6. */
  Rarity: number;
  WearValue?: number | null;
  /** What is left of its trade cool-down, in words. */
  CoolTime?: string | null;
  /** It came out of a cloud replace that ran as a furnace. */
  IsFurnace?: boolean;
}

interface SortChoice {
  title: TextKey;
  /** 1 rising, 2 falling. */
  SortType: 0 | 1 | 2;
  /** 1 price, 2 time. */
  SortValue: 0 | 1 | 2;
}
export const productSorts: readonly SortChoice[] = [
  { title: 'kc_default_sort', SortType: 0, SortValue: 0 },
  { title: 'sy_jiageshengxu', SortType: 1, SortValue: 1 },
  { title: 'sy_jiagejiangxu', SortType: 2, SortValue: 1 },
  { title: 'trade_up_time_up', SortType: 1, SortValue: 2 },
  { title: 'trade_up_time_down', SortType: 2, SortValue: 2 },
];
