import { bondOf, feeOf, selectUpTo, tooMany, totalsOf } from './rules';

test.each([
  [0.3, 0.02, 0.01],
  [100, 0.02, 2],
  [10.01, 0.01, 0.11],
  [100, 0, 0],
  [0, 0.02, 0],
])('of %d yuan at a rate of %d the platform keeps %d', (total, rate, fee) => {
  expect(feeOf(total, rate)).toBe(fee);
});

test('the deposit is that of the last item in its cool-down, selected or not', () => {
  expect(
    bondOf([
      { CDTime: '3d', Bond: 4 },
      { CDTime: '1d', Bond: 5 },
      { CDTime: '', Bond: 9 },
    ]),
  ).toBe(5);
  expect(bondOf([{ CDTime: '', Bond: 9 }])).toBe(0);
});

const rows = ['a', 'b', 'c', 'd'];
test.each([
  ['nothing selected', [], 2, ['a', 'b']],
  ['some selected', ['d', 'b'], 3, ['d', 'b', 'a']],
  ['the buyer takes more than there is', ['d'], 9, rows],
  ['as many as the buyer takes', ['d', 'b'], 2, []],
  ['all of them', rows, 9, []],
])('"select all" with %s', (_name, selected, limit, expected) => {
  expect(selectUpTo(rows, selected, limit)).toEqual(expected);
});

const targets = [
  { Id: 'A', UnitPrice: 10, Bond: 2, CurCount: 5 },
  { Id: 'B', UnitPrice: 0.1, Bond: 0, CurCount: 2 },
  { Id: 'C', UnitPrice: 7, Bond: 0, CurCount: 1 },
];
test('quantities for several buyers: fees by buyer, a deposit for what is cooling down', () => {
  expect(totalsOf(targets, { A: '3', B: '1', C: '1' }, 0.05)).toEqual({
    units: 5,
    gross: 37.1,
    fee: 1.86,
    preSale: 3,
    deposit: 6,
    buyers: 3,
  });
});
test.each([
  [{ A: '3', B: '2' }, 4, 4],
  [{ A: '6' }, 9, 5],
  [{ A: '5', B: '2' }, 7, undefined],
])('quantities %j of %d items can be at most %s', (quantities, held, most) => {
  expect(tooMany(targets, quantities as Record<string, string>, held)).toBe(most);
});
