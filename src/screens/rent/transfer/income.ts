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

/** What the buyer pays: the item's price, and the rent so far, which the renter pays back in the end. */
export function costsOf({ SellPrice, RentAmount, ReletAmount }: ListingRecord) {
  const rentAmount = sum(RentAmount, ReletAmount);
  return { rentAmount, extra: toMoney(rentAmount), total: toMoney(sum(SellPrice, rentAmount)) };
}

/** What the buyer gets from the deposit when the item doesn't come back, and the platform's fee for that. */
export const claimOf = (deposit: Amount, rate: Amount) => ({
  net: toMoney(accMul(deposit, accSub(1, rate))),
  fee: saveUpNumber(accMul(deposit, rate)),
  percent: removeTrailingZerosWithRegex(accMul(rate, 100)),
});
