import { accMul, compareMoney, sum, toMoney } from '@/core/helpers/money';
import type { RentAccountOrderInfo } from './api';

/* Calculates the price of a rental. The local service uses it, too. */

/** A rental package: by the hour, or a fixed number of hours for one price. */
export interface RentAccountPackage {
  name:
    | 'package_hourly'
    | 'package_morning'
    | 'package_noon'
    | 'package_night'
    | 'package_10'
    | 'package_day'
    | 'package_week';
  /** The price in yuan, for one hour or for the whole package. */
  value: string;
  /** The server's id of the package: 1 for rentals by the hour, otherwise the number of hours. */
  type: number;
  isHours: boolean;
}

const offers: readonly [type: number, name: RentAccountPackage['name'], price: keyof RentAccountOrderInfo][] = [
  [1, 'package_hourly', 'RentHours'],
  [5, 'package_morning', 'Rent5Hours'],
  [7, 'package_noon', 'Rent7Hours'],
  [8, 'package_night', 'Rent8Hours'],
  [10, 'package_10', 'Rent10Hours'],
  [24, 'package_day', 'Rent24Hours'],
  [168, 'package_week', 'Rent168Hours'],
];

/** The packages that the account offers. */
export const packagesOf = (info: RentAccountOrderInfo): RentAccountPackage[] =>
  offers.flatMap(([type, name, price]) => {
    const value = info[price] as number;
    return compareMoney(value, 0) > 0 ? [{ type, name, value: toMoney(value), isHours: type === 1 }] : [];
  });

/** The number of rented hours. */
export const hoursIn = ({ isHours, type }: RentAccountPackage, chosen: number): number => (isHours ? chosen : type);

export const rentFor = ({ isHours, value }: RentAccountPackage, hours: number): number =>
  isHours ? accMul(value, hours) : Number(value);

/** The amount to pay: the rent and the deposit. */
export const totalFor = (rent: number, deposit: number): string => toMoney(sum(rent, deposit));

/** The best rule for free hours that applies: the hours that it requires, and the free ones. */
export function freeHoursFor(rules: readonly string[] | null, hours: number): { from: number; free: number } {
  let best = { from: 0, free: 0 };
  for (const rule of rules ?? []) {
    const [from = NaN, free = NaN] = rule.split(',').map(Number);
    if (from <= hours && from > best.from) best = { from, free };
  }
  return best;
}

/** The hours of the day in which a package can be ordered, by its type. `to` is excluded. */
const windows: Partial<Record<number, readonly [from: number, to: number]>> = { 5: [6, 11], 7: [11, 18], 8: [18, 6] };

/** Whether a package can be ordered at this hour (0 to 23) of the server's time. */
export function isOfferedAt(type: number, hour: number): boolean {
  const [from, to] = windows[type] ?? [0, 24];
  return from < to ? hour >= from && hour < to : hour >= from || hour < to;
}
