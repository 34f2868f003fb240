import type { KeychainColour } from '@/core/api/itemTypes';
import type { GoodsListing } from '@/core/api/market';
import type { ItemRecord } from '@/trade/listings/item';
import type { PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import type { PropertyFilterParams } from '@/trade/propertyFilter/params';

/** What "/BatchBuy" is opened with: the item type with its variants, and the filter of the list below. */
export interface BatchBuyParams extends Pick<
  PropertyFilterParams,
  'wearGroup' | 'styleGroup' | 'supportFade' | 'tierGroup' | 'tierPaintSeedGroup'
> {
  goodsInfo: ItemRecord;
  colorsGroup?: readonly KeychainColour[];
  /** Its prices are sale prices; lists with other prices omit them. */
  conditions?: PropertyFilterConditions;
}

/** What "/ConfirmBatchBuy" is opened with. */
export interface ConfirmBatchBuyParams {
  goodsInfo: ItemRecord;
  /** The listings to buy, cheapest first, with their Steam facts. */
  goodsList: readonly GoodsListing[];
  colorsGroup?: readonly KeychainColour[];
  supportWear: boolean;
  /** They are a gift. */
  present: boolean;
  /** The key of the screen where they were selected. */
  selectedOn: string;
}
