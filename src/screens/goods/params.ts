import type { ListingRecord, Side } from '@/trade/listings/listing';
import type { SourceLabel } from '@/trade/listings/goodsPager';

/** An entry of the user's inventory or listings, for one item or several of a kind. */
export type OwnRecord = ListingRecord & {
  /** The name fields of the inventory. */
  Name?: string;
  SPName?: string;
  Status?: number;
  Items?: readonly { Status?: number }[];
  Tradable?: boolean;
  /** Whether Steam's trade protection still blocks the item. */
  Sealed?: boolean;
};

/** Parameters of "/GoodsDetail", and of each page of the pager. */
export interface GoodsDetailParams {
  /** The listing, inventory entry or item, as the opener has it. */
  goodsInfo: OwnRecord;
  type: Side;
  from?: SourceLabel;
  isSelf?: boolean;
  /** The text of a notice, and the link that it opens. */
  prompt?: string;
  jumpLink?: string;
  /** The entry of the user's listings (`saleInfo`) or inventory (`stockInfo`) that the page was opened from. */
  saleInfo?: readonly OwnRecord[];
  stockInfo?: readonly OwnRecord[];
  /** For favourites: 1 if the listing is gone. */
  state?: number;
}

/** Parameters of "/ViewCsPlay": those of the listing's page. */
export interface PlayParams {
  page: GoodsDetailParams;
}

/** Parameters of "/View3D": the address of the 3D model, and the parameters of the listing's page for the trade bar. */
export interface View3DParams {
  url?: string;
  page?: GoodsDetailParams;
}
