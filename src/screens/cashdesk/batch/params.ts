import type { KeychainColour } from '@/core/api/itemTypes';
import type { GoodsListing } from '@/core/api/market';
import type { ItemRecord } from '@/trade/listings/item';
import type { PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import type { PropertyFilterParams } from '@/trade/propertyFilter/params';

/** Parameters of "/BatchBuy": the item type with its variants, and the filter of the list that opened it. */
export interface BatchBuyParams extends Pick<
  PropertyFilterParams,
  'wearGroup' | 'styleGroup' | 'supportFade' | 'tierGroup' | 'tierPaintSeedGroup'
> {
  goodsInfo: ItemRecord;
  colorsGroup?: readonly KeychainColour[];
  /** The filter of that list. Lists with other prices than sale prices leave the prices out. */
  conditions?: PropertyFilterConditions;
}

/** Parameters of "/ConfirmBatchBuy". */
export interface ConfirmBatchBuyParams {
  goodsInfo: ItemRecord;
  /** The listings to buy, cheapest first, with their details from Steam. */
  goodsList: readonly GoodsListing[];
  colorsGroup?: readonly KeychainColour[];
  supportWear: boolean;
  /** Whether the items are a gift. */
  present: boolean;
  /** The key of the screen where the listings were selected. */
  selectedOn: string;
}
