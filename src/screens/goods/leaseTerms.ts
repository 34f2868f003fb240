import { accMul, saveUpNumber, type Amount } from '@/core/helpers/money';
import type { ListingRecord } from '@/trade/listings/listing';

type Lease = Pick<
  ListingRecord,
  'RentDay' | 'RentPrice' | 'RentFeeRate' | 'ReletDay3Multiple' | 'LeasedDay' | 'MaxRentDay'
>;

const number = (amount: Amount) => Number(amount ?? 0);

/** What the platform keeps of the rent, rounded up to the cent. Days that were renewed at three times the rent cost three times the fee. */
export function serviceFee({ RentDay, RentPrice, RentFeeRate, ReletDay3Multiple }: Lease): string {
  const days = number(RentDay) + 2 * number(ReletDay3Multiple);
  return saveUpNumber(accMul(accMul(RentFeeRate, RentPrice), days));
}

/** How far the lease is: "12/30"; then the days at three times the rent, where there are any. */
export function progress({ RentDay, LeasedDay, MaxRentDay, ReletDay3Multiple }: Lease): {
  days: string;
  triple?: string;
} {
  const [leased, most, triple] = [number(LeasedDay), number(MaxRentDay), number(ReletDay3Multiple)];
  return {
    days: `${Math.min(leased, most)}/${number(RentDay) - triple}`,
    triple: triple ? `${Math.min(Math.max(leased - most, 0), triple)}/${triple}` : undefined,
  };
}
