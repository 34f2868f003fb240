import type { OwnerCaseSet } from '../api';

/** The owner's lists: 0 sets on sale, 1 cases in the inventory. */
export type OwnerListType = 0 | 1;

/** The id of a row. Cases in the inventory have no `GoodsNum`. */
export const idsOf: Record<OwnerListType, (row: OwnerCaseSet) => string> = {
  0: ({ GoodsNum = '' }) => GoodsNum,
  1: ({ BoxHashName }) => BoxHashName,
};

/** The number of cases in a row; undefined if the server hasn't sent it. */
export const casesOf = ({ RemainingCount, StockCount }: OwnerCaseSet, type: OwnerListType): number | undefined =>
  (type === 0 ? RemainingCount : StockCount) ?? undefined;

export const casesIn = (rows: readonly OwnerCaseSet[], type: OwnerListType): number =>
  rows.reduce((total, row) => total + (casesOf(row, type) ?? 0), 0);
