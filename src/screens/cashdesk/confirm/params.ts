import type { ListingRecord } from '@/trade/listings/listing';

/** Parameters of "/ConfirmBuyOrder", and of "/ConfirmPreSellOrder", which only takes the listing. */
export interface ConfirmBuyParams {
  /** The listing, with its details from Steam. */
  goodsInfo: ListingRecord;
  /** 'gift' lets the user choose a recipient. */
  orderBusiness?: 'gift';
}
