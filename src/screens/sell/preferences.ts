import { checkDecimalInput } from '@/core/helpers/typing';
import type { ShelfPreference } from '@/core/api/shelving';

/** The rates of the listing preferences: their range and default. */
const rates = {
  LongRentRate: { least: 0.1, most: 1, lowest: '0.1', highest: '1.0', unset: '0.8' },
  DepositsRate: { least: 1, most: 2, lowest: '1', highest: '2', unset: '1' },
} as const;
export type RateName = keyof typeof rates;

export const rangeOf = (name: RateName): string => `${rates[name].least.toFixed(1)} - ${rates[name].most.toFixed(1)}`;

/** A rate in the format of its field. */
export const readRate = (name: RateName, rate: number | string | null | undefined): string =>
  Number(rate) > 0 ? String(rate) : rates[name].unset;

/** Corrects a rate when its field is left. `isOut`: it was out of range. */
export function settleRate(name: RateName, typed: string): { rate: string; isOut: boolean } {
  const { least, most, lowest, highest, unset } = rates[name];
  if (!typed) return { rate: unset, isOut: false };
  const value = Number(checkDecimalInput(typed, 1));
  if (value < least) return { rate: lowest, isOut: true };
  if (value > most) return { rate: highest, isOut: true };
  return { rate: value.toFixed(1), isOut: false };
}

export const leases = [8, 15, 30] as const;

/** The default length of a lease. Values that the form doesn't offer count as 30 days. */
export const leaseOf = ({ DefaultRentDay }: ShelfPreference): number =>
  DefaultRentDay?.length === 1 ? (leases.find((days) => days === Number(DefaultRentDay[0])) ?? 30) : 30;
