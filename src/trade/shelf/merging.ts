import {
  blankTerms,
  longestLease,
  isMergedRow,
  isPriced,
  ordinaryClaims,
  type ShelfEntry,
  type ShelfItem,
  type ShelfTerms,
} from './item';
import { sameId } from '@/core/helpers/sameId';
import type { ShelfPreference } from '@/core/api/shelving';

/**
 * The rare pattern of an item. Only items with the same pattern are merged, since patterns have prices of their own.
 */
export const patternOf = ({ PaintLabel, PaintSeedLabel }: Pick<ShelfEntry, 'PaintLabel' | 'PaintSeedLabel'>): string =>
  JSON.stringify([PaintLabel || '', PaintSeedLabel || '']);

/** The rules for merging rows, which differ between the listing forms. */
export interface MergeRules {
  /** Rows are merged if they have the same result and the same pattern. */
  kindOf: (row: ShelfItem, isEdit: boolean) => unknown;
  /**
   * Apart from the rents, the terms that all items of a merged row must share. Otherwise the row starts without terms.
   */
  agreed: readonly (keyof ShelfTerms)[];
}

const rents = [
  'RentCustomMaxDay',
  'RentMaxDay',
  'isCustomDays',
  'RentPrice',
  'LongRentPrice',
  'RentDeposits',
  'SupportSublet',
  'ClaimType',
  'SubletSellerFreeRentDay',
] as const;

export const saleAndRentRules: MergeRules = {
  kindOf: ({ GoodsId, TreadeStyleId, ClaimType, Property }, isEdit) => [
    GoodsId,
    Property,
    ...(isEdit ? [TreadeStyleId, ClaimType] : []),
  ],
  agreed: ['TreadeStyleId', 'SellPrice', 'UserDescription'],
};

export const preSaleRules: MergeRules = {
  kindOf: ({ GoodsName, Property }) => [GoodsName, Property],
  agreed: ['PreSaleDeposit', 'SellPrice', 'UserDescription'],
};

/** Private listings can only be sold. */
export const privateRules: MergeRules = {
  kindOf: ({ GoodsId, Property }) => [GoodsId, Property],
  agreed: ['SellPrice', 'UserDescription'],
};

/** The terms of a merged row whose items have different ones. */
const newTerms = (
  row: ShelfItem,
  { TreadeStyleId, ClaimType }: ShelfEntry,
  preference: ShelfPreference,
): ShelfTerms => ({
  ...blankTerms(preference),
  TreadeStyleId: TreadeStyleId ?? row.TreadeStyleId,
  SupportSublet: true,
  ClaimType: ClaimType || ordinaryClaims,
});

const facts = [
  'StockId',
  'AssetId',
  'TradableExpires',
  'GoodsNums',
  'Actions',
  'RentSource',
  'SourceOrderNum',
  'Memo',
  'TypeKey',
  'PaintWear',
  'PaintLabel',
  'PaintSeedLabel',
  'Stickers',
  'Keychains',
] as const;

/** The item of a single row, with its terms. */
function entryOf(row: ShelfItem, { agreed }: MergeRules): ShelfEntry {
  return Object.fromEntries(
    [...facts, ...agreed, ...rents].map((field) => [field, row[field]]),
  ) as unknown as ShelfEntry;
}

const entriesOf = (row: ShelfItem, rules: MergeRules): readonly ShelfEntry[] =>
  isMergedRow(row) ? row.Items : [entryOf(row, rules)];

const defaults: Partial<ShelfTerms> = { isCustomDays: false, SupportSublet: false, ClaimType: ordinaryClaims };
const termOf = (entry: ShelfEntry, field: keyof ShelfTerms) => String(entry[field] ?? defaults[field] ?? '');

const agree = (one: ShelfEntry, other: ShelfEntry, fields: readonly (keyof ShelfTerms)[]): boolean =>
  fields.every((field) => termOf(one, field) === termOf(other, field));

/** Merges rows of the same kind. A merged row only keeps its terms if all its items have the same. */
export function mergedData(
  rows: readonly ShelfItem[],
  rules: MergeRules,
  { isEdit, preference }: { isEdit: boolean; preference: ShelfPreference },
): ShelfItem[] {
  const groups = new Map<string, ShelfItem>();
  for (const row of rows) {
    const kind = JSON.stringify([rules.kindOf(row, isEdit), patternOf(row)]);
    const group = groups.get(kind);
    const Items = entriesOf(row, rules);
    groups.set(kind, group ? { ...group, Items: [...group.Items, ...Items] } : { ...row, Items });
  }
  return [...groups.values()].map((row) => {
    const [first, ...others] = row.Items;
    const areAlike = others.every(
      (entry) =>
        agree(first!, entry, rules.agreed) &&
        (!isPriced(first!.RentPrice) || !isPriced(entry.RentPrice) || agree(first!, entry, rents)),
    );
    return areAlike ? row : { ...row, ...newTerms(row, first!, preference) };
  });
}

/** Splits merged rows into one row per item. Items with terms of their own get them back. */
export const splitData = (rows: readonly ShelfItem[]): ShelfItem[] =>
  rows.flatMap((row) => (isMergedRow(row) ? row.Items.map((entry) => ({ ...row, ...entry, Items: [entry] })) : [row]));

/** Merges the rows of existing listings: items of the same type become one row if all their terms are equal. */
export function splitArrayBasedOnProperties(rows: readonly ShelfItem[], rules: MergeRules): ShelfItem[] {
  const groups: ShelfItem[] = [];
  for (const row of splitData(rows)) {
    const entry = entryOf(row, rules);
    const place = groups.findIndex(
      ({ Items, ...group }) =>
        sameId(group.GoodsId, row.GoodsId) &&
        patternOf(group) === patternOf(row) &&
        Items.some(
          (other) =>
            agree(entry, other, rules.agreed) &&
            ((!isPriced(entry.RentPrice) && !isPriced(other.RentPrice)) || agree(entry, other, rents)),
        ),
    );
    if (place < 0) groups.push({ ...row, Items: [entry] });
    else groups[place] = { ...groups[place]!, Items: [...groups[place]!.Items, entry] };
  }
  return groups;
}

/** Whether any rows can be merged or split, so that the switch is shown. */
export function canMerge(rows: readonly ShelfItem[], rules: MergeRules, isEdit: boolean): boolean {
  const kinds = rows.map((row) => JSON.stringify([rules.kindOf(row, isEdit), patternOf(row), row.TreadeStyleId]));
  return rows.some(isMergedRow) || new Set(kinds).size < kinds.length;
}

/** Whether the long rent applies: the longest lease is longer than `longRentDay`. */
export const hasLongRent = (row: Pick<ShelfTerms, 'RentCustomMaxDay' | 'RentMaxDay'>, longRentDay: number): boolean =>
  longestLease(row) > longRentDay;
