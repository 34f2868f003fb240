import { change } from '@/core/contract';

/** Reports a search term. */
export const recordSearch = change<{ SearchTerms: string; SearchSource: string }, unknown>(
  'POST Goods/SearchRecordAdd',
  { affects: [] },
);
