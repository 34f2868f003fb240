import type { SourceLabel } from '@/trade/listings/goodsPager';
import type { ListingRecord } from '@/trade/listings/listing';

/** What "/ConfirmRentOrder" is opened with. */
export interface ConfirmRentParams {
  goodsInfo: ListingRecord;
  /** "免租专区": the rent is waived. */
  from?: SourceLabel;
}
