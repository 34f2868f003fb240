import { bestPeriod, inInstalments, lessVoucher, periodsFor } from './amounts';

test.each([
  ['100.87', undefined, '100.87'],
  ['100.87', 5, '95.87'],
  ['0.30', 0.1, '0.20'],
  [3, 5, '0.00'],
])('%s less a voucher of %s is %s', (money, Face, left) => {
  expect(lessVoucher(money, Face === undefined ? undefined : { Face })).toBe(left);
});

// The fee is rounded to hundredths of a fen first: 232.001 fen are 232, 220.501 are 221.
test.each([
  ['100.87', 3, 10, { due: '103.19', each: '34.39', fee: '0.77' }],
  ['100.87', 6, 5, { due: '102.03', each: '17.00', fee: '0.19' }],
  ['95.87', 3, 10, { due: '98.08', each: '32.69', fee: '0.73' }],
  ['100.87', 3, 0, { due: '100.87', each: '33.62', fee: '0.00' }],
  ['0.00', 3, 10, { due: '0.00', each: '0.00', fee: '0.00' }],
])('%s in %i instalments, %i tenths of the fee', (price, FQNum, InterestDiscount, comesTo) => {
  expect(inInstalments(price, { FQNum, ID: '1', FqRate: 2.3, InterestDiscount })).toEqual(comesTo);
});

test('instalments are offered by amount, each with the terms that hold for it', () => {
  // The numbers have ids of their own, which aren't those of their fees.
  const numbers = [3, 6, 12].map((FQNum) => ({ FQNum, ID: `number ${FQNum}` }));
  const config = { MinPrice: 100, MaxPrice: 2000, HBFQNumConfigs: numbers };
  const fee = { ID: 'a', FQNum: 3, FeeRate: 2.3, InterestDiscount: 10, MinMoney: 0, MaxMoney: 500, IsUsedFee: true };
  const fees = [
    { ...fee, ID: 'old', IsUsedFee: false },
    fee,
    { ...fee, ID: 'b', MinMoney: 500, MaxMoney: 5000, InterestDiscount: undefined as never },
    { ...fee, ID: 'c', FQNum: 6, InterestDiscount: 5 },
  ];
  const ids = (money: string, anyAmount?: boolean) => periodsFor(money, config, fees, anyAmount).map(({ ID }) => ID);
  expect(ids('9.99')).toEqual([]);
  expect(ids('10')).toEqual(['a', 'c', '']);
  expect(ids('500.00')).toEqual(['a', 'c', '']);
  expect(ids('500.01')).toEqual(['b', '', '']);
  expect(ids('5000')).toEqual(['b', '', '']);
  expect(ids('5000.01')).toEqual([]);
  expect(ids('600', true)).toEqual(['old', 'c', '']);
  expect(bestPeriod(periodsFor('100', config, fees))?.ID).toBe('c');
  // Servers may leave out a 0.
  expect(bestPeriod(periodsFor('600', config, fees))?.InterestDiscount).toBe(0);
  expect(bestPeriod([])).toBeUndefined();
  expect(periodsFor('100', null, fees)).toEqual([]);
  expect(periodsFor('100', { ...config, HBFQNumConfigs: null }, fees)).toEqual([]);
});
