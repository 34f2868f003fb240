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

/** A rare pattern has a price of its own: it shares a row, and so a price, only with items of the same one. */
export const patternOf = ({ PaintLabel, PaintSeedLabel }: Pick<ShelfEntry, 'PaintLabel' | 'PaintSeedLabel'>): string =>
  JSON.stringify([PaintLabel || '', PaintSeedLabel || '']);

/** What differs between the screens that merge rows. */
export interface MergeRules {
  /** Rows with the same kind and pattern become one. */
  kindOf: (row: ShelfItem, isEdit: boolean) => unknown;
  /** What the items of a merged row have to agree in, besides their rents. Otherwise the row starts without any terms. */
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

/** Private listings are for sale only. */
export const privateRules: MergeRules = {
  kindOf: ({ GoodsId, Property }) => [GoodsId, Property],
  agreed: ['SellPrice', 'UserDescription'],
};

/** The terms of a row whose items disagree. */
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

/** The item that a single row stands for, with its terms. */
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

/** Puts rows of the same kind together. A row keeps its terms only when all its items have the same. */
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

/** A row for each item. Items that have terms of their own get these back. */
export const splitData = (rows: readonly ShelfItem[]): ShelfItem[] =>
  rows.flatMap((row) => (isMergedRow(row) ? row.Items.map((entry) => ({ ...row, ...entry, Items: [entry] })) : [row]));

/** Listings that are to be changed: items of one type become one row when all their present terms are the same. */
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

/** Whether there is anything to merge or split: the switch shows only then. */
export function canMerge(rows: readonly ShelfItem[], rules: MergeRules, isEdit: boolean): boolean {
  const kinds = rows.map((row) => JSON.stringify([rules.kindOf(row, isEdit), patternOf(row), row.TreadeStyleId]));
  return rows.some(isMergedRow) || new Set(kinds).size < kinds.length;
}

/** The long rent counts once the longest lease is longer than `longRentDay`. */
export const hasLongRent = (row: Pick<ShelfTerms, 'RentCustomMaxDay' | 'RentMaxDay'>, longRentDay: number): boolean =>
  longestLease(row) > longRentDay;
