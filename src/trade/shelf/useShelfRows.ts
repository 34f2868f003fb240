import { useState } from 'react';
import { sameId, type Id } from '@/core/helpers/sameId';
import type { ShelfPreference } from '@/core/api/shelving';
import { useEvent } from '@/core/events';
import { useEntered } from '@/core/navigation/leaving';
import { withTerms, type RowChange } from './edits';
import { idOf, type ShelfItem } from './item';
import { canMerge, mergedData, splitData, type MergeRules } from './merging';

export interface PreparedRows {
  rows: readonly ShelfItem[];
  /** Identical items are merged into one row. */
  isMerged: boolean;
}

export interface ShelfRows extends PreparedRows {
  setRows: (change: (rows: readonly ShelfItem[]) => readonly ShelfItem[]) => void;
  edit: (row: ShelfItem, change: (now: ShelfItem) => RowChange) => void;
  remove: (row: ShelfItem) => void;
  /** Removes all items but these, by their stock ids. */
  keep: (items: readonly Id[]) => void;
  /** Some rows can be merged or split. */
  canMerge: boolean;
  toggleMerge: () => void;
}

/** The rows of a listing form, with functions to edit them. */
export function useShelfRows(
  prepared: PreparedRows,
  { rules, isEdit, preference }: { rules: MergeRules; isEdit: boolean; preference: ShelfPreference },
): ShelfRows {
  const [first] = useState(prepared);
  const [{ rows, isMerged }, setShelf] = useState(first);
  // A row's fields unmount when it scrolls out of view, and one-click pricing types nothing, so this compares the rows.
  useEntered(rows !== first.rows);
  const setRows: ShelfRows['setRows'] = (change) => setShelf((now) => ({ ...now, rows: change(now.rows) }));
  useEvent('UpdateBasePriceOrMemo', ({ AssetId, Memo }) =>
    setRows((now) => now.map((row) => (sameId(row.AssetId, AssetId) ? { ...row, Memo } : row))),
  );
  return {
    rows,
    isMerged,
    setRows,
    edit: (row, change) =>
      setRows((now) => now.map((each) => (idOf(each) === idOf(row) ? withTerms(each, change(each)) : each))),
    remove: (row) => setRows((now) => now.filter((each) => idOf(each) !== idOf(row))),
    keep: (items) =>
      setRows((now) =>
        now.flatMap((row) => {
          const Items = row.Items.filter(({ StockId }) => items.includes(StockId));
          const [first] = Items;
          return first ? [{ ...row, AssetId: first.AssetId, StockId: first.StockId, Items }] : [];
        }),
      ),
    canMerge: canMerge(rows, rules, isEdit),
    toggleMerge: () =>
      setShelf((now) =>
        now.isMerged
          ? { rows: splitData(now.rows), isMerged: false }
          : { rows: mergedData(now.rows, rules, { isEdit, preference }), isMerged: true },
      ),
  };
}
