import { conditionsOf, getItemIncomeValue } from './incomeRecords';

test.each([
  ['all', { Date: '2025-3', RecordType: 0 }],
  ['settled', { Date: '2025-3', RecordType: 2 }],
  ['invalid', { Date: '2025-3', Status: 3 }],
  [7, { Date: '2025-3', RecordType: 0, RecordSource: 7 }],
] as const)('%s in March', (filter, expected) => {
  expect(conditionsOf('2025-03', filter)).toEqual(expected);
  expect(conditionsOf('2025-10', filter).Date).toBe('2025-10');
});

test.each([
  [1, 1, 12.5, '+12.5'],
  [1, 3, 1.5, '-1.5'],
  [1, 1, 0, '+--'],
  [1, 1, 0.0000005, '+0.0000005'],
  [2, 1, -2.345, '2.34'],
  [3, 1, 4, '-4.00'],
  [9, 1, 4, ''],
])('type %i in state %i: %d reads "%s"', (RecordType, Status, IncomeValue, expected) => {
  expect(getItemIncomeValue({ RecordType, Status, IncomeValue })).toBe(expected);
});
