import type { ListingRecord } from '@/trade/listings/listing';

/** What "/ConfirmBuyOrder" is opened with, and "/ConfirmPreSellOrder" with the listing alone. */
export interface ConfirmBuyParams {
  /** With its Steam facts. */
  goodsInfo: ListingRecord;
  /** Lets the user choose a recipient. */
  orderBusiness?: 'gift';
}
