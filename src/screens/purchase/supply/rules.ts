import type { SupplyItem } from '@/core/api/stock';
import { accAdd, accMul, accSub, compareMoney, saveUpNumber, type Amount } from '@/core/helpers/money';
import type { SupplyTarget } from '@/trade/supply/api';

/** The platform's fee in yuan: at least one cent, unless the rate is 0. */
export function feeOf(total: Amount, rate: number): number {
  if (!(rate > 0) || compareMoney(total, 0) <= 0) return 0;
  return Math.max(0.01, Number(saveUpNumber(accMul(total, rate))));
}

export const isCooling = ({ CDTime }: Pick<SupplyItem, 'CDTime'>): boolean => !!CDTime;

/** The seller's bond for the items in their cool-down. */
export const bondOf = (items: readonly Pick<SupplyItem, 'CDTime' | 'Bond'>[]): number =>
  items.findLast(isCooling)?.Bond ?? 0;

/**
 * "Select all": selects further rows in list order, up to the number that the buyer takes. If that many are already
 * selected, it clears the selection.
 */
export function selectUpTo(rows: readonly string[], selected: readonly string[], limit: number): string[] {
  const most = Math.min(rows.length, limit);
  if (selected.length >= most) return [];
  if (limit >= rows.length) return [...rows];
  return [...selected, ...rows.filter((row) => !selected.includes(row))].slice(0, most);
}

interface Totals {
  units: number;
  gross: number;
  fee: number;
  /** The number of units in their cool-down. */
  preSale: number;
  deposit: number;
  buyers: number;
}

/** The totals of a supply for several buyers. The fee is computed for each buyer separately. */
export function totalsOf(
  targets: readonly Pick<SupplyTarget, 'Id' | 'UnitPrice' | 'Bond'>[],
  quantities: Readonly<Record<string, string>>,
  rate: number,
): Totals {
  return targets.reduce<Totals>(
    (sum, { Id, UnitPrice, Bond }) => {
      const count = Number(quantities[Id] || 0);
      if (!count) return sum;
      const gross = accMul(UnitPrice, count);
      return {
        units: sum.units + count,
        gross: accAdd(sum.gross, gross),
        fee: accAdd(sum.fee, feeOf(gross, rate)),
        preSale: sum.preSale + (Bond > 0 ? count : 0),
        deposit: accAdd(sum.deposit, accMul(Bond, count)),
        buyers: sum.buyers + 1,
      };
    },
    { units: 0, gross: 0, fee: 0, preSale: 0, deposit: 0, buyers: 0 },
  );
}

/** The limit that a quantity exceeds: what the buyer takes, or what the seller has. */
export function tooMany(
  targets: readonly Pick<SupplyTarget, 'Id' | 'CurCount'>[],
  quantities: Readonly<Record<string, string>>,
  held: number,
): number | undefined {
  const over = targets.find(({ Id, CurCount }) => Number(quantities[Id] || 0) > CurCount);
  if (over) return over.CurCount;
  const units = targets.reduce((sum, { Id }) => sum + Number(quantities[Id] || 0), 0);
  return units > held ? held : undefined;
}

export const incomeOf = (gross: Amount, fee: Amount): string => accSub(gross, fee);
