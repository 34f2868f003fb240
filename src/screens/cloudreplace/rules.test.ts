import { toggle, toggleAll } from './rules';

const formulas = ['a', 'b', 'c'].map((FormulaID) => ({ FormulaID }));

test.each([
  ['fills up from the top', [], 2, ['a', 'b']],
  ['keeps what is chosen', ['c'], 2, ['c', 'a']],
  ['empties a full one', ['c', 'a'], 2, []],
  ['has nothing to empty below the limit', ['a', 'b', 'c'], 5, ['a', 'b', 'c']],
  ['chooses nothing without room', [], 0, []],
])('select all %s', (_what, selected, limit, result) => {
  expect(toggleAll(selected, formulas, limit)).toEqual(result);
});

test('a tap adds a formula while there is room, and always removes one', () => {
  expect(toggle(['a'], 'b', 2)).toEqual(['a', 'b']);
  expect(toggle(['a'], 'b', 1)).toBeUndefined();
  expect(toggle(['a'], 'a', 1)).toEqual([]);
});
