import type { GoodsProperty } from '@/core/api/market';
import { itemIdOf, type ItemIds } from '@/trade/listings/item';
import type { PurchaseTerms } from '../api';

/** What is asked for: an item type or, to change it, a request of the user. */
export interface AskedItem extends ItemIds {
  PresettingGoodsId?: string;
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
  /** The cash desk is back: `json` is what the user has confirmed before the fund was recharged. */
  askPbulish?: boolean;
  json?: PurchaseTerms;
}

/** The item type's id. The `Id` of a request is its own. */
export const itemTypeOf = (item: AskedItem): string => String(item.PresettingGoodsId || itemIdOf(item));
