import type { ItemRecord } from '@/trade/listings/item';
import type { MarketPresets } from './list/query';
import type { PriceType } from './tabs';

/** The parameters of "/SKUNew". The presets from the market's filter count for lists of the same kind. */
export interface SKUPageParams extends MarketPresets {
  goodsInfo: ItemRecord;
  type?: PriceType;
  /** The initial tab; the sales when left out. */
  from?: string;
}
