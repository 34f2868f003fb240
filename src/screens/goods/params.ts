import type { ListingRecord, Side } from '@/trade/listings/listing';
import type { SourceLabel } from '@/trade/listings/goodsPager';

/** An entry of one's own inventory or lists: one item or several of a kind. */
export type OwnRecord = ListingRecord & {
  /** The inventory's words for its name. */
  Name?: string;
  SPName?: string;
  Status?: number;
  Items?: readonly { Status?: number }[];
  Tradable?: boolean;
  /** Steam protects the last trade: the item can't be handed on yet. */
  Sealed?: boolean;
};

/** What "/GoodsDetail" is opened with, and each page of the pager. */
export interface GoodsDetailParams {
  /** The listing, the inventory entry or the bare item, as its opener has it. */
  goodsInfo: OwnRecord;
  type: Side;
  from?: SourceLabel;
  isSelf?: boolean;
  /** A notice over the page, and where it leads. */
  prompt?: string;
  jumpLink?: string;
  /** The entry of one's own listings, or of the inventory, that the page was opened from. */
  saleInfo?: readonly OwnRecord[];
  stockInfo?: readonly OwnRecord[];
  /** Favourites: 0 while it is still on sale. */
  state?: number;
}

/** What "/View3D" is opened with: the address of the item's model, and its page's parameters for the bar below. */
export interface View3DParams {
  url?: string;
  page?: GoodsDetailParams;
}
