import type { KeychainColour } from '@/core/api/itemTypes';
import type { GoodsListing } from '@/core/api/market';
import type { ItemRecord } from '@/trade/listings/item';
import type { PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import type { PropertyFilterParams } from '@/trade/propertyFilter/params';

/** What "/BatchBuy" is opened with: the item type, what it comes in, and what the list that opens it was filtered by. */
export interface BatchBuyParams extends Pick<
  PropertyFilterParams,
  'wearGroup' | 'styleGroup' | 'supportFade' | 'tierGroup' | 'tierPaintSeedGroup'
> {
  goodsInfo: ItemRecord;
  colorsGroup?: readonly KeychainColour[];
  /** Prices in it are those of sales: lists with other prices leave them out. */
  conditions?: PropertyFilterConditions;
}

/** What "/ConfirmBatchBuy" is opened with. */
export interface ConfirmBatchBuyParams {
  goodsInfo: ItemRecord;
  /** The listings to buy, the cheapest first, with what Steam knows about them. */
  goodsList: readonly GoodsListing[];
  colorsGroup?: readonly KeychainColour[];
  supportWear: boolean;
  /** They are given to a friend. */
  present: boolean;
}
