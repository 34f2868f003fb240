import { pendingRent, progress, serviceFee, serviceFeeWithin, wholeRent } from './sums';

const lease = { RentPrice: 2.5, RentDay: 10, ReletDay3Multiple: 2, RentFeeRate: 0.05, LeasedDay: 9, MaxRentDay: 8 };

test('days at three times the rent count three times, in the fee and in the rent', () => {
  expect(serviceFee(lease)).toBe('1.75');
  expect(wholeRent(lease)).toBe(35);
  expect(progress(lease)).toEqual({ days: { done: 8, of: 8 }, triple: { done: 1, of: 2 } });
  expect(progress({ ...lease, ReletDay3Multiple: 0, LeasedDay: 3 })).toEqual({ days: { done: 3, of: 10 } });
});

test.each([
  [12, 50, '32.00'],
  [9, 50, '18.00'],
  // The renter may return the item early, and then pays less.
  [12, 30, '30.00'],
])('after %i days of a lease for ¥%i, ¥%s are pending', (LeasedDay, RentTotalAmount, pending) =>
  expect(pendingRent({ RentPrice: 2, MaxRentDay: 10, LeasedDay, RentTotalAmount })).toBe(pending),
);

test('the fee is rounded up, and stays within the rent', () => {
  expect(serviceFee({ RentPrice: 0.07, RentDay: 3, RentFeeRate: 0.1 })).toBe('0.03');
  expect(serviceFeeWithin({ ...lease, RentTotalAmount: 1.2 })).toBe('1.20');
});
