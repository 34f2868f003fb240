import { get, post } from '@/core/contract';

/** Something that the platform does with listings in the background: putting them up, new prices, taking them off sale. */
export interface ListingJob {
  /** "Processing" while it runs; then ask again with the `QueryId`. */
  Status: string;
  QueryId?: string;
  CompletedCount?: number;
  /** How it ended, for each item of the inventory. */
  Results?: readonly { StockId: string; Success: boolean; Error?: string }[] | null;
}

export const getListingJob = get<{ queryId: string }, ListingJob>('UserStock/QueryListingStatus');

/** Listings on sale go by their inventory numbers, those for rent by their own. */
export const takeOffSale = post<{ StockIds?: string[]; GoodsNums?: string[] }, ListingJob>(
  'UserStock/DelistingGoodsV2',
);
export const takeTransfersOff = post<string[], boolean>('Rent/RentTransferDelisting');
