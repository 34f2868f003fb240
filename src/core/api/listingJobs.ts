import { get, post } from '@/core/contract';

/** A background job of the platform with listings: putting them on sale, changing prices, taking them off sale. */
export interface ListingJob {
  /** "Processing" while it runs: poll with the `QueryId`. */
  Status: string;
  QueryId?: string;
  CompletedCount?: number;
  /** The result for each inventory item. */
  Results?: readonly { StockId: string; Success: boolean; Error?: string }[] | null;
}

export const getListingJob = get<{ queryId: string }, ListingJob>('UserStock/QueryListingStatus');

/** Listings on sale are identified by their inventory numbers, those for rent by their own. */
export const takeOffSale = post<{ StockIds?: string[]; GoodsNums?: string[] }, ListingJob>(
  'UserStock/DelistingGoodsV2',
);
export const takeTransfersOff = post<string[], boolean>('Rent/RentTransferDelisting');
