import { post } from '@/core/contract';

/** Adds an item to the browsing history. */
export const saveBrowseRecord = post<{ GameID: string; HashName: string; GoodsName: string }, unknown>(
  'Customer/SaveSkuBrowseRecordsPost',
);
