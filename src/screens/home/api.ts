import { change } from '@/core/contract';

/** Records a search word for statistics. */
export const recordSearch = change<{ SearchTerms: string; SearchSource: string }, unknown>(
  'POST Goods/SearchRecordAdd',
  { affects: [] },
);
