import type { BargainingInfo } from '@/core/api/bargaining';
import type { CounterOfferRecord } from '@/core/api/counterOffers';
import type { GoodsProperty } from '@/core/api/market';
import type { ListingRecord } from '@/trade/listings/listing';

export interface GoodsBargainingParams {
  goodsInfo: ListingRecord;
  /** The initial amount, such as the agreed price. */
  buyerPrice?: string;
  /** A paid counter-offer with another price, which is withdrawn first. */
  replaces?: CounterOfferRecord;
}

export interface OfferListParams {
  roleType?: number;
  orderType?: readonly number[];
  /** One of `OfferTab`, to show a certain counter-offer. */
  tab?: string;
}

export interface SetBasePriceParams {
  /** One of the counter-offers for the item. */
  data: CounterOfferRecord;
}

export type BargainRole = 'buyer' | 'seller';

/** Details of the item from the previous page, shown while the rest loads. */
interface KnownItem {
  Property?: readonly GoodsProperty[] | null;
  /** The price of the listing, as counter-offers call it. */
  OriginalPrice?: number;
}

export interface NegotiatingPriceParams {
  /** The listing that the buyer has opened, or their counter-offer for it. */
  goodsInfo?: KnownItem &
    Pick<ListingRecord, 'GoodsNum' | 'AssetId' | 'GoodsName' | 'GoodsImg' | 'Icon' | 'CDTime' | 'SellingPrice'>;
  /** An existing conversation. */
  bargainInfo?: BargainingInfo & KnownItem;
  role?: BargainRole;
  naviTitle?: string;
  /** `false` if the buyer has already paid for a counter-offer. */
  showPay?: boolean;
}

export interface NegotiatingPriceInputParams {
  role: BargainRole;
  /** Resolves once the server has accepted the price. Calls `leave` if only the response was lost. */
  onPrice: (price: string, leave: () => void) => Promise<unknown>;
}

export interface NegotiatingPriceContainerParams {
  /** The initial tab; "buy" by default. */
  from?: 'sell' | 'buy';
  sellerUnReadNum?: boolean;
  buyerUnReadNum?: boolean;
}
