import { hasId, type Id } from '@/core/helpers/sameId';
import { accMul, compareMoney, toMoney } from '@/core/helpers/money';
import type { ShelfPreference } from '@/core/api/shelving';
import { isPriced, longestLease, type ShelfItem } from './item';
import { hasLongRent } from './merging';

/** What else changes in a row when the user edits one of its terms. */

export type RowChange = Partial<ShelfItem>;

/** Changes a row, and the items that it stands for: each has the new terms once the row is split, and what it had of others. */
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

/** The price of long leases follows that of short ones, where the user wants it. */
function longRentFor(row: ShelfItem, { preference, LongRentDay }: Terms): RowChange {
  const { FillLongRent, LongRentRate } = preference;
  const fills = FillLongRent && isPriced(LongRentRate) && isPriced(row.RentPrice) && hasLongRent(row, LongRentDay);
  return fills ? { LongRentPrice: toMoney(accMul(row.RentPrice, LongRentRate)) } : {};
}

export function chooseDays(row: ShelfItem, days: number, terms: Terms): RowChange {
  const change = { RentMaxDay: String(days), RentCustomMaxDay: '', isCustomDays: false };
  return { ...change, ...longRentFor({ ...row, ...change }, terms) };
}

/** A lease that is being typed: a whole number, and no more than the highest. */
export function typeDays(row: ShelfItem, typed: string, terms: Terms & Pick<LeaseLimits, 'RentDayMax'>): RowChange {
  const digits = typed.normalize('NFKC');
  const days = /^[1-9]\d*$/.test(digits) ? Math.min(Number(digits), terms.RentDayMax) : '';
  const change = { RentCustomMaxDay: String(days) };
  return { ...change, ...longRentFor({ ...row, ...change }, terms) };
}

/** The field was left: the lease is taken over, inside of its limits. */
export function leaveDays(row: ShelfItem, { RentDayMin, RentDayMax }: LeaseLimits): RowChange {
  if (!row.RentCustomMaxDay) return { isCustomDays: false };
  const days = Math.max(RentDayMin, Math.min(Number(row.RentCustomMaxDay), RentDayMax));
  return { RentCustomMaxDay: String(days), isCustomDays: true };
}

/** The rows as they are sent: on phones a tap on the list button leaves the field of a lease focused. */
export const settleDays = (rows: readonly ShelfItem[], limits: LeaseLimits): ShelfItem[] =>
  rows.map((row) => (row.isCustomDays ? row : { ...row, ...leaveDays(row, limits) }));

/** Rents that were too high for people without a deposit count as corrected once both were edited, or the only one. */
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

/** Takes over what a response says of the rows that were `sent`: those that were edited or removed meanwhile stay as they are now. */
export const takeOver = <Row>(now: readonly Row[], sent: readonly Row[], answered: readonly Row[]): Row[] =>
  now.map((row) => answered[sent.indexOf(row)] ?? row);

/** How the platform judges the rents: rows that it refuses are marked, and start anew. */
export const markRents = (rows: readonly ShelfItem[], refused: readonly Id[]): ShelfItem[] =>
  rows.map((row) => ({
    ...row,
    isEditRentPrice: false,
    isEditLongRentPrice: false,
    isSupportFreeDeposits: !row.Items.some(({ StockId }) => hasId(refused, StockId)),
  }));

/** A description for one row, or for all of them. An empty one clears that row alone. */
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

/** Whether somebody would pay more than the user asks. */
export const paysMore = (offered: number | string | null | undefined, price: string): boolean =>
  compareMoney(offered ?? 0, price) > 0;
