import type { ItemRecord } from '@/trade/listings/item';
import type { CollectibleGroup } from './api';

/** The tab that opens on the pages of items. */
type TradeType = 'buy' | 'rent' | 'qg';

interface Opened {
  tradeType?: TradeType;
  /** The Steam id of the game; by default the selected game. */
  gameId?: string;
}

/** Parameters of "/GoodsBoxDetail". */
export interface GoodsBoxDetailParams extends Opened {
  title?: string;
  /** The hash name of a case, a collection, or an item whose cases are shown. */
  hashName?: string;
  /** Whether to show the special items of the case. */
  isSpecal?: boolean;
  /** The item whose page opened this one; it decides the game. */
  skuInfo?: ItemRecord;
}

/** Parameters of "/GoodsBoxController". */
export type CollectionsParams = Opened | undefined;

/** Parameters of "/GoodsBoxListParent". */
export interface SubgroupsParams extends Opened {
  itemData: NonNullable<CollectibleGroup['Childrens']>;
}
