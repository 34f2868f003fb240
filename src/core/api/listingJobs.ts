import type { Id } from '@/core/helpers/sameId';
import { change, read } from '@/core/contract';

/** A background job of the platform with listings: putting them on sale, changing prices, taking them off sale. */
export interface ListingJob {
  /** "Processing" while it runs: poll with the `QueryId`. */
  Status?: string;
  QueryId?: string;
  CompletedCount?: number;
  /** The result for each inventory item. */
  Results?: readonly ListingJobResult[] | null;
}

export interface ListingJobResult {
  StockId: Id;
  Success?: boolean;
  Error?: string;
  /** The listings that the item has now. Only the older calls say what each is for. `TradeType`: 1 sale, 2 rent. */
  Items?: readonly { GoodsNum: string; PnCode?: string; TradeType?: number }[] | null;
}

export const getListingJob = read<{ queryId: string }, ListingJob>('GET UserStock/QueryListingStatus', {
  failsIf: 'empty',
});

/** Listings on sale are identified by their inventory numbers, those for rent by their own. What is done at once needn't name a job. */
export const takeOffSale = change<{ StockIds?: Id[]; GoodsNums?: Id[] }, ListingJob | null>(
  'POST UserStock/DelistingGoodsV2',
);
/** Listings of items in their cool-down, by their own numbers. */
export const takePreSalesOff = change<Id[], boolean>('POST SteamUserProfile/LargeDelistingGoods', {
  failsIf: 'empty',
});
export const takeTransfersOff = change<Id[], boolean>('POST Rent/RentTransferDelisting', { failsIf: 'empty' });

/** How far a job of the older calls is. They fail with code 1500001, and name the job in the response's data. */
export interface PublishProcessStatus {
  /** "1" while it runs. */
  Status: number;
  SaleSuccessCount?: number;
  RentSuccessCount?: number;
  PreSaleSuccessCount?: number;
  DelistingSuccessCount?: number;
}
export const getPublishProcess = read<{ flowId: string }, PublishProcessStatus>(
  'GET SteamUserProfile/QueryPublishProcess',
  { failsIf: 'empty' },
);
