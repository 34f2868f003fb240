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

/** The fields that a product's card shows. */
export interface ProductInfo {
  Id: string;
  AssetId: string;
  GoodsId?: string;
  SPName: string;
  GoodsImg: string;
  Property?: GoodsProperty[] | null;
  /** The grade, from 2 to 6. */
  Rarity: number;
  WearValue?: number | null;
  /** The rest of the trade cool-down, as a text. */
  CoolTime?: string | null;
  /** The product is from a cloud replace that was run as a furnace. */
  IsFurnace?: boolean;
}

interface SortChoice {
  title: TextKey;
  /** 1 ascending, 2 descending. */
  SortType: 0 | 1 | 2;
  /** 1 by price, 2 by time. */
  SortValue: 0 | 1 | 2;
}
export const productSorts: readonly SortChoice[] = [
  { title: 'kc_default_sort', SortType: 0, SortValue: 0 },
  { title: 'sy_jiageshengxu', SortType: 1, SortValue: 1 },
  { title: 'sy_jiagejiangxu', SortType: 2, SortValue: 1 },
  { title: 'trade_up_time_up', SortType: 1, SortValue: 2 },
  { title: 'trade_up_time_down', SortType: 2, SortValue: 2 },
];
