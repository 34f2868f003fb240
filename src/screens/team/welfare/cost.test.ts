import type { GiftConfig } from '../news/api';
import { costOf, isCovered } from './cost';

const gift = { WelfareValue: 0.1, GoodsAmount: '10.00' } as GiftConfig;

test('a bag that is covered exactly can be sent', () => {
  // In binary fractions, 3 × 0.1 is more than 0.3.
  expect(isCovered(gift, 3, 'WelfareValue', { Value: '0.3', GoodsAmount: 0 })).toBe(true);
  expect(isCovered(gift, 4, 'WelfareValue', { Value: '0.3', GoodsAmount: 0 })).toBe(false);
  expect(costOf(gift, 3, 'GoodsAmount')).toBe(30);
});

test('nothing is covered while something is missing', () => {
  const team = { Value: '9', GoodsAmount: 99 };
  expect(isCovered(undefined, 1, 'WelfareValue', team)).toBe(false);
  expect(isCovered(gift, 0, 'WelfareValue', team)).toBe(false);
  expect(isCovered(gift, 1, 'WelfareValue', undefined)).toBe(false);
});
