import type { ItemRecord } from '@/trade/listings/item';
import type { MarketPresets } from './list/query';
import type { PriceType } from './tabs';

/** What "/SKUNew" is opened with. What the market was filtered by counts for the lists of its kind. */
export interface SKUPageParams extends MarketPresets {
  goodsInfo: ItemRecord;
  type?: PriceType;
  /** The tab to begin with; without it, the sales. */
  from?: string;
}
