import type { BargainingInfo } from '@/core/api/bargaining';
import type { CounterOfferRecord } from '@/core/api/counterOffers';
import type { GoodsProperty } from '@/core/api/market';
import type { ListingRecord } from '@/trade/listings/listing';

export interface GoodsBargainingParams {
  goodsInfo: ListingRecord;
  /** An amount to begin with, such as what was agreed on. */
  buyerPrice?: string;
  /** A counter-offer that was paid at another price: it is withdrawn first. */
  replaces?: CounterOfferRecord;
}

export interface OfferListParams {
  roleType?: number;
  orderType?: readonly number[];
  /** One of `OfferTab`, for somebody who looks for a certain counter-offer. */
  tab?: string;
}

export interface SetBasePriceParams {
  /** Any counter-offer for the item. */
  data: CounterOfferRecord;
}

export type BargainRole = 'buyer' | 'seller';

/** What the page before knows about the item, so that it keeps its place while the rest loads. */
interface KnownItem {
  Property?: readonly GoodsProperty[] | null;
  /** A counter-offer names the listing's price like this. */
  OriginalPrice?: number;
}

export interface NegotiatingPriceParams {
  /** What the buyer starts from: a listing, or their counter-offer for it. */
  goodsInfo?: KnownItem &
    Pick<ListingRecord, 'GoodsNum' | 'AssetId' | 'GoodsName' | 'GoodsImg' | 'Icon' | 'CDTime' | 'SellingPrice'>;
  /** A conversation that exists. A counter-offer knows it by its `BargainingId`. */
  bargainInfo?: BargainingInfo & KnownItem;
  role?: BargainRole;
  naviTitle?: string;
  /** `false`: the buyer has paid a counter-offer already. */
  showPay?: boolean;
}

export interface NegotiatingPriceInputParams {
  role: BargainRole;
  /** Resolves to whether the server has taken the price. `leave` closes the form where only the response got lost. */
  onPrice: (price: string, leave: () => void) => Promise<unknown>;
}

export interface NegotiatingPriceContainerParams {
  /** The tab in front: "buy" by default. */
  from?: 'sell' | 'buy';
  sellerUnReadNum?: boolean;
  buyerUnReadNum?: boolean;
}
