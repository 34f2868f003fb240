import { claimOf, costsOf } from './income';

test('the rent so far is added exactly, and handed on without rounding', () => {
  expect(costsOf({ SellPrice: 100, RentAmount: 3.5, ReletAmount: 1.2 })).toEqual({
    rentAmount: 4.7,
    extra: '4.70',
    total: '104.70',
  });
  expect(costsOf({ SellPrice: 1, RentAmount: 0.1, ReletAmount: 0.2 }).rentAmount).toBe(0.3);
  expect(costsOf({ SellPrice: 1, RentAmount: 0.1 }).total).toBe('1.10');
});

test('the fee of a claim is rounded up', () =>
  expect(claimOf(333.33, 0.03)).toEqual({ net: '323.33', fee: '10.00', percent: '3' }));
