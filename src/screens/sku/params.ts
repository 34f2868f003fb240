import type { ItemRecord } from '@/trade/listings/item';
import type { MarketPresets } from './list/query';
import type { PriceType } from './tabs';

/** Parameters of "/SKUNew". The presets from the market's filter apply to lists of the same kind. */
export interface SKUPageParams extends MarketPresets {
  goodsInfo: ItemRecord;
  type?: PriceType;
  /** The initial tab; by default the sales. */
  from?: string;
}
