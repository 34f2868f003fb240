import { hasId, type Id } from '@/core/helpers/sameId';
import { accMul, compareMoney, toMoney } from '@/core/helpers/money';
import type { ShelfPreference } from '@/core/api/shelving';
import { isPriced, longestLease, type ShelfItem } from './item';
import { hasLongRent } from './merging';

/** Computes the other terms of a row that change when the user edits one. */

export type RowChange = Partial<ShelfItem>;

/**
 * Changes the terms of a row and of all its items. When the row is split, each item has the new terms, and keeps its
 * other ones.
 */
export const withTerms = (row: ShelfItem, change: RowChange): ShelfItem => ({
  ...row,
  ...change,
  Items: row.Items.map((item) => ({ ...item, ...change })),
});

export interface LeaseLimits {
  RentDayMin: number;
  RentDayMax: number;
  LongRentDay: number;
}

type Terms = Pick<LeaseLimits, 'LongRentDay'> & { preference: ShelfPreference };

/** Adjusts the rent for long leases to the rent for short ones, if the user has turned that on. */
function longRentFor(row: ShelfItem, { preference, LongRentDay }: Terms): RowChange {
  const { FillLongRent, LongRentRate } = preference;
  const fills = FillLongRent && isPriced(LongRentRate) && isPriced(row.RentPrice) && hasLongRent(row, LongRentDay);
  return fills ? { LongRentPrice: toMoney(accMul(row.RentPrice, LongRentRate)) } : {};
}

export function chooseDays(row: ShelfItem, days: number, terms: Terms): RowChange {
  const change = { RentMaxDay: String(days), RentCustomMaxDay: '', isCustomDays: false };
  return { ...change, ...longRentFor({ ...row, ...change }, terms) };
}

/** The longest lease while it is typed: a whole number up to the maximum. */
export function typeDays(row: ShelfItem, typed: string, terms: Terms & Pick<LeaseLimits, 'RentDayMax'>): RowChange {
  const digits = typed.normalize('NFKC');
  const days = /^[1-9]\d*$/.test(digits) ? Math.min(Number(digits), terms.RentDayMax) : '';
  const change = { RentCustomMaxDay: String(days) };
  return { ...change, ...longRentFor({ ...row, ...change }, terms) };
}

/** The longest lease after its field was blurred, adjusted to the limits. */
export function leaveDays(row: ShelfItem, { RentDayMin, RentDayMax }: LeaseLimits): RowChange {
  if (!row.RentCustomMaxDay) return { isCustomDays: false };
  const days = Math.max(RentDayMin, Math.min(Number(row.RentCustomMaxDay), RentDayMax));
  return { RentCustomMaxDay: String(days), isCustomDays: true };
}

/**
 * The rows as they are sent. Applies the leases whose field is still focused, since on phones a tap on the button
 * doesn't blur it.
 */
export const settleDays = (rows: readonly ShelfItem[], limits: LeaseLimits): ShelfItem[] =>
  rows.map((row) => (row.isCustomDays ? row : { ...row, ...leaveDays(row, limits) }));

/**
 * Changes the rent. If it was too high for renters without a deposit, it counts as corrected once all rents of the row
 * were edited.
 */
export function typeRent(row: ShelfItem, RentPrice: string, terms: Terms): RowChange {
  const change = { RentPrice, isEditRentPrice: true };
  const isCorrected = longestLease(row) <= terms.LongRentDay || row.isEditLongRentPrice;
  return {
    ...change,
    ...(row.isSupportFreeDeposits === false && isCorrected && { isSupportFreeDeposits: true }),
    ...longRentFor({ ...row, ...change }, terms),
  };
}

export const typeLongRent = (row: ShelfItem, LongRentPrice: string): RowChange => ({
  LongRentPrice,
  isEditLongRentPrice: true,
  ...(row.isSupportFreeDeposits === false && row.isEditRentPrice && { isSupportFreeDeposits: true }),
});

/** Applies a response to the rows that were `sent`. Rows that were edited or removed in the meantime stay unchanged. */
export const takeOver = <Row>(now: readonly Row[], sent: readonly Row[], answered: readonly Row[]): Row[] =>
  now.map((row) => answered[sent.indexOf(row)] ?? row);

/** Marks the rows whose rents the platform has refused, and forgets earlier edits. */
export const markRents = (rows: readonly ShelfItem[], refused: readonly Id[]): ShelfItem[] =>
  rows.map((row) => ({
    ...row,
    isEditRentPrice: false,
    isEditLongRentPrice: false,
    isSupportFreeDeposits: !row.Items.some(({ StockId }) => hasId(refused, StockId)),
  }));

/** Sets the description of one row or of all rows. An empty text only clears the one row. */
export function describe(
  rows: readonly ShelfItem[],
  id: string,
  UserDescription: string,
  forAll: boolean,
  idOf: (row: ShelfItem) => string,
): ShelfItem[] {
  const isMeant = (row: ShelfItem) => (forAll && UserDescription !== '') || idOf(row) === id;
  return rows.map((row) => (isMeant(row) ? withTerms(row, { UserDescription }) : row));
}

/** Whether a purchase request pays more than the user's price. */
export const paysMore = (offered: number | string | null | undefined, price: string): boolean =>
  compareMoney(offered ?? 0, price) > 0;
