import { nothing, priced, selectedRows, toggled, withAll } from './selection';

const row = (Id: string, State = 0) => ({ Id, State });
const rows = [row('a'), row('b', 3), row('c'), row('d', 3)];

test('only products in one state are selected together', () => {
  const one = toggled(nothing, rows[0]!);
  expect(toggled(one, rows[1]!)).toEqual(one);
  expect(withAll(one, rows).ids).toEqual(['a', 'c']);
  expect(toggled(one, rows[0]!)).toBe(nothing);
  // What has moved on meanwhile is no longer selected.
  expect(selectedRows(withAll(one, rows), [row('a', 1), row('c')])).toEqual([row('c')]);
});

test.each([
  ['complete', [{ Price: 1.5 }, { Price: '2' }], [1.5, '2']],
  ['an entry too few', [{ Price: 1.5 }], undefined],
  ['a product without a price', [{ Price: 1.5 }, null], undefined],
  ['a price of 0', [{ Price: 0 }, { Price: 2 }], undefined],
  ['no prices', null, undefined],
])('one-click prices: %s', (_what, prices, expected) => {
  expect(priced([row('a'), row('b')], prices)?.map(({ Price }) => Price)).toEqual(expected);
});
