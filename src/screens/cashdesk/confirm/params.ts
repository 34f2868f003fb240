import type { ListingRecord } from '@/trade/listings/listing';

/** What "/ConfirmBuyOrder" is opened with, and "/ConfirmPreSellOrder" with the listing alone. */
export interface ConfirmBuyParams {
  /** With what Steam knows about the item. */
  goodsInfo: ListingRecord;
  /** A gift needs somebody who gets it. */
  orderBusiness?: 'gift';
}
