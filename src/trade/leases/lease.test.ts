import { buyOutSums, freeInstalmentDays, renewalOf, rentTotals } from './lease';

const credit = { DepositsType: 301, Deposits: 300, Price: 5, RentDay: 10, ReletDay: 2 } as const;

test.each([
  [3, { total: 55, rent: 35, deposit: 300, overtime: 20 }],
  [1, { total: 60, rent: 40, deposit: 300, overtime: 20 }],
  [0, { total: 60, rent: 40, deposit: 300, overtime: 20 }],
  [undefined, { total: 60, rent: 40, deposit: 300, overtime: 20 }],
])('with %i days left, a lease on credit still pays its rent', (EarlyDay, sums) =>
  expect(buyOutSums(credit, { PayAmount: 20, EarlyDay })).toEqual(sums),
);

test('days that come as text are compared as numbers', () => {
  const late = { ...credit, RentDay: '20', ReletDay: '10' } as never;
  expect(buyOutSums(late, { PayAmount: 0, EarlyDay: '9' as never }).rent).toBe(50);
  const left = { MaxRentDay: '30', RentDay: '32', RentDayMax3Multiple: '7' } as never;
  expect(renewalOf(left)).toEqual({ day: 5, isMax3Multiple: true });
});

test('a paid deposit counts no further', () =>
  expect(buyOutSums({ ...credit, DepositsType: 101 }, { PayAmount: 12.5, EarlyDay: 0 })).toEqual({
    total: 12.5,
    rent: 0,
    deposit: 0,
    overtime: 12.5,
  }));

test.each([
  [20, 5, { day: 10, isMax3Multiple: false }],
  [30, 5, { day: 5, isMax3Multiple: true }],
  [35, 5, { day: 0, isMax3Multiple: true }],
  [30, 0, { day: 0, isMax3Multiple: false }],
])('after %i of 30 days, and %i at three times the rent', (RentDay, RentDayMax3Multiple, left) =>
  expect(renewalOf({ MaxRentDay: 30, RentDay, RentDayMax3Multiple })).toEqual(left),
);

test('the rent of a lease counts renewals as they were paid, and a rent-free chance covers none of them', () => {
  const renewed = {
    Price: 10,
    RentDay: 5,
    ReletDay: 3,
    ReletOrders: [
      { Amont: 30, RentDay: 1, Multiple: 3 },
      { Amont: 20, RentDay: 2, Multiple: 1 },
    ],
  };
  expect(rentTotals(renewed, true)).toEqual({ total: 70, tripleDays: 1, renewedDays: 2, days: 2, price: 10 });
  expect(rentTotals({ ...renewed, IsRentFree: true }, true)).toMatchObject({ total: 50, price: 10 });
  expect(rentTotals({ Price: 10, RentDay: 3, IsRentFree: true }, true)).toMatchObject({ total: 0, price: 0 });
  expect(rentTotals({ Price: 10, RentDay: 3, IsRentFree: true }, false)).toMatchObject({ total: 30, price: 10 });
});

test.each([
  [8 * 1440, 7],
  [2 * 1440, 1],
  [1440, 1],
  ['', 8],
])('%s minutes without a fee make %i days', (minutes, days) => expect(freeInstalmentDays(minutes)).toBe(days));
