import type { FurnaceListItem } from '@/trade/furnace/records';
import { figuresOf } from './figures';
import { inOrder, isFiltered, levelOptions, noFilter } from './filter';
import { moved, offsetOf } from './slider';

const row = (fields: Partial<FurnaceListItem>) => fields as FurnaceListItem;

test.each([
  [{ FurnaceState: '400', AllMatRefPrice: 100, RealPrice: 87.5, RealOutRate: 0.875 }, '-¥12.5(87.5%)', true],
  [{ FurnaceState: '300', AllMatRefPrice: 100, RealPrice: 100, RealOutRate: 0.5 }, '+¥0(50%)', false],
  [{ FurnaceState: '301', AllMatRefPrice: 0.1, RealPrice: 0.3, RealOutRate: 0 }, '+¥0.2(0%)', false],
  [{ FurnaceState: '300', AllMatRefPrice: 100 }, '¥--', false],
  [{ FurnaceState: '400', AllMatRefPrice: 100, RealPrice: 0 }, '¥--', false],
  [{ FurnaceState: '400', AllMatRefPrice: null, RealPrice: 100 }, '¥--', false],
])('a result %p shows %s', (fields, result, isLoss) => {
  expect(figuresOf(row(fields))).toMatchObject({ result, isLoss });
});

test('a filter that sets no condition is off', () => {
  expect(isFiltered({ ...noFilter, HotProducts: [] })).toBe(false);
  expect(isFiltered({ ...noFilter, Raritys: ['6'] })).toBe(true);
  expect(isFiltered({ ...noFilter, AddMatCount: 1 })).toBe(true);
  expect(inOrder(levelOptions, ['0', 'gone', '4'])).toEqual(['4', '0']);
});

test('a slider stops at its ends, and has whole values only', () => {
  const range = { minValue: 0, maxValue: 9 };
  expect([-20, 0, 31, 99, 100, 400].map((to) => moved(to, range, 100).value)).toEqual([0, 0, 3, 9, 9, 9]);
  expect(moved(50, range, 0).value).toBe(0);
  for (let value = 0; value <= 9; value++) expect(moved(offsetOf(value, range, 100), range, 100).value).toBe(value);
});
