import type { Id } from '@/core/helpers/sameId';
import type { GoodsProperty } from '@/core/api/market';

/** What is asked for: an item type or, to change it, a request of the user. */
export interface AskedItem {
  /** The item type's id. Whoever opens the form knows which field of their record holds it. */
  PresettingGoodsId: string;
  /** A request's own id. */
  Id?: Id;
  GoodsName?: string;
  GoodsImg?: string;
  Icon?: string;
  Property?: readonly GoodsProperty[] | null;
}

/** The parameters of "/PublishAskBuyDetails". */
export interface PublishAskBuyParams {
  skuInfo: AskedItem;
  /** A new request, or a change of the one in `skuInfo`. */
  type: '发布' | '修改';
  /** After a change it returns to the item's page, which opened it. */
  needBackToSKU?: boolean;
}
