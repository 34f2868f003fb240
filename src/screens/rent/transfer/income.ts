import {
  accMul,
  accSub,
  removeTrailingZerosWithRegex,
  saveUpNumber,
  sum,
  toMoney,
  type Amount,
} from '@/core/helpers/money';
import type { ListingRecord } from '@/trade/listings/listing';

/** The buyer's costs: the item's price, and the rent so far, which the renter pays back in the end. */
export function costsOf({ SellPrice, RentAmount, ReletAmount }: ListingRecord) {
  const rentAmount = sum(RentAmount, ReletAmount);
  return { rentAmount, extra: toMoney(rentAmount), total: toMoney(sum(SellPrice, rentAmount)) };
}

/** The buyer's share of the deposit if the item isn't returned, and the platform's fee. */
export const claimOf = (deposit: Amount, rate: Amount) => ({
  net: toMoney(accMul(deposit, accSub(1, rate))),
  fee: saveUpNumber(accMul(deposit, rate)),
  percent: removeTrailingZerosWithRegex(accMul(rate, 100)),
});
