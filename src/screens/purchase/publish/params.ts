import type { Id } from '@/core/helpers/sameId';
import type { GoodsProperty } from '@/core/api/market';

/** The item type of a new request, or the existing request to edit. */
export interface AskedItem {
  /** The item type's id. Records differ in the field that holds it, so the opener picks it. */
  PresettingGoodsId: string;
  /** The id of the request to edit. */
  Id?: Id;
  GoodsName?: string;
  GoodsImg?: string;
  Icon?: string;
  Property?: readonly GoodsProperty[] | null;
}

/** The parameters of "/PublishAskBuyDetails". */
export interface PublishAskBuyParams {
  skuInfo: AskedItem;
  /** "发布" publishes a new request, "修改" edits the one in `skuInfo`. */
  type: '发布' | '修改';
  /** After the change, the form returns to the item's page, which has opened it. */
  needBackToSKU?: boolean;
}
