import type { SourceLabel } from '@/trade/listings/goodsPager';
import type { ListingRecord } from '@/trade/listings/listing';

/** Parameters of "/ConfirmRentOrder". */
export interface ConfirmRentParams {
  goodsInfo: ListingRecord;
  /** "免租专区" waives the rent. */
  from?: SourceLabel;
}
