import { post } from '@/core/contract';

/** Remembers that somebody took a closer look at an item. */
export const saveBrowseRecord = post<{ GameID: string; HashName: string; GoodsName: string }, unknown>(
  'Customer/SaveSkuBrowseRecordsPost',
);
