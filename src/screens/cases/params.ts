import type { ItemRecord } from '@/trade/listings/item';
import type { CollectibleGroup } from './api';

/** The tab of the item pages that are opened from here. */
type TradeType = 'buy' | 'rent' | 'qg';

interface Opened {
  tradeType?: TradeType;
  /** The Steam id of the game; the selected one when left out. */
  gameId?: string;
}

/** Parameters of "/GoodsBoxDetail". */
export interface GoodsBoxDetailParams extends Opened {
  title?: string;
  /** A case, a collection, or an item of which the cases are shown. */
  hashName?: string;
  /** Shows the special items of the case. */
  isSpecal?: boolean;
  /** The item page's record: its game counts. */
  skuInfo?: ItemRecord;
}

/** Parameters of "/GoodsBoxController". */
export type CollectionsParams = Opened | undefined;

/** Parameters of "/GoodsBoxListParent". */
export interface SubgroupsParams extends Opened {
  itemData: NonNullable<CollectibleGroup['Childrens']>;
}
