import type { OwnerCaseSet } from '../api';

/** 0 sets on sale, 1 what isn't on sale yet. */
export type OwnerListType = 0 | 1;

/** What each list knows its rows by: only what is on sale has a number. */
export const idsOf: Record<OwnerListType, (row: OwnerCaseSet) => string> = {
  0: ({ GoodsNum = '' }) => GoodsNum,
  1: ({ BoxHashName }) => BoxHashName,
};

/** How many cases a row stands for, where the server says it. */
export const casesOf = ({ RemainingCount, StockCount }: OwnerCaseSet, type: OwnerListType): number | undefined =>
  (type === 0 ? RemainingCount : StockCount) ?? undefined;

export const casesIn = (rows: readonly OwnerCaseSet[], type: OwnerListType): number =>
  rows.reduce((total, row) => total + (casesOf(row, type) ?? 0), 0);
