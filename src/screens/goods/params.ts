import type { ListingRecord, Side } from '@/trade/listings/listing';
import type { SourceLabel } from '@/trade/listings/goodsPager';

/** An entry of one's own inventory or lists: one item or several of a kind. */
export type OwnRecord = ListingRecord & {
  /** The name fields of the inventory. */
  Name?: string;
  SPName?: string;
  Status?: number;
  Items?: readonly { Status?: number }[];
  Tradable?: boolean;
  /** Steam protects the last trade: the item can't be handed on yet. */
  Sealed?: boolean;
};

/** Parameters of "/GoodsDetail", and of each page of the pager. */
export interface GoodsDetailParams {
  /** The listing, the inventory entry or the bare item, as the opener has it. */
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
  /** Favourites: 1 once it is no longer offered. */
  state?: number;
}

/** Parameters of "/ViewCsPlay": the listing page's own. */
export interface PlayParams {
  page: GoodsDetailParams;
}

/** Parameters of "/View3D": the address of the 3D model, and the listing page's own for the bar below. */
export interface View3DParams {
  url?: string;
  page?: GoodsDetailParams;
}
