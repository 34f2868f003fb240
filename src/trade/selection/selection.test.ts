import { act, renderHook } from '@testing-library/react-native';
import {
  countSelected,
  deselect,
  keepPresent,
  noSelection,
  select,
  selectAll,
  selectCount,
  selectedItems,
} from './selection';
import { endSelection, useSelection } from './useSelection';

const items = (row: string, count: number) => Array.from({ length: count }, (_, place) => `${row}${place}`);

test('a merged row brings as many items as still fit, and can be changed within the limit', () => {
  const almost = select(noSelection, 'a', items('a', 480));
  const full = select(almost, 'b', items('b', 30));
  expect(full.get('b')).toEqual(items('b', 20));
  expect(select(full, 'c', ['c0'])).toBe(full);
  expect(countSelected(select(full, 'a', items('a', 500)))).toBe(500);
  expect(selectedItems(deselect(full, 'a'))).toEqual(items('b', 20));
});

test('all rows from the first on, without those that have nothing to select', () => {
  const rows = ['a', 'b', 'c', 'd'];
  const all = selectAll(rows, String, (row) => (row === 'b' ? [] : items(row, 2)), 5);
  expect([...all]).toEqual([
    ['a', ['a0', 'a1']],
    ['c', ['c0', 'c1']],
    ['d', ['d0']],
  ]);
});

test('after the rows were renewed only what is still there stays selected', () => {
  const before = selectAll(['a', 'b', 'c'], String, (row) => items(row, 2));
  const after = keepPresent(before, ['c', 'a'], String, (row) => (row === 'a' ? ['a1', 'a2'] : items(row, 2)));
  expect([...after]).toEqual([
    ['a', ['a1']],
    ['c', ['c0', 'c1']],
  ]);
});

test.each([
  [1, ['a2']],
  [2, ['a2', 'a4']],
  [3, ['a2', 'a4', 'a0']],
])('of a row with two items that were chosen one by one, %s are selected: %s', (count, left) =>
  expect(selectCount(select(noSelection, 'a', ['a2', 'a4']), 'a', items('a', 5), count).get('a')).toEqual(left),
);

test('a row whose count is being typed anew stays selected when the rows are renewed', () => {
  const [first, second] = [items('a', 2), items('b', 2)];
  const typing = selectCount(select(select(noSelection, 'a', first), 'b', second), 'b', second, 0);
  const keep = (rows: string[]) => [...keepPresent(typing, rows, String, (row) => items(row, 2))];
  expect(keep(['a', 'b'])).toEqual([...typing]);
  expect(keep(['a'])).toEqual([['a', first]]);
  // The other row has become part of it.
  expect([...keepPresent(typing, ['b'], String, () => [...first, ...second])]).toEqual([['b', first]]);
});

test('what was done with some of the items ends their selection, in whatever list; what has failed stays selected', () => {
  const { result: stock } = renderHook(useSelection);
  const { result: listings } = renderHook(useSelection);
  stock.current.set(select(select(noSelection, 'a', ['a0', 'a1']), 'b', ['b0']));
  listings.current.set(select(noSelection, 'c', ['c0']));
  act(() => endSelection(['a0', 'b0']));
  expect([...stock.current.get()]).toEqual([['a', ['a1']]]);
  expect([...listings.current.get()]).toEqual([['c', ['c0']]]);
});

test('what was done with an item ends its selection, also where the server sends its id as a number', () => {
  const { result } = renderHook(useSelection);
  result.current.set(select(noSelection, 'a', [1, 2] as unknown as string[]));
  act(() => endSelection(['1']));
  expect([...result.current.get()]).toEqual([['a', [2]]]);
});
