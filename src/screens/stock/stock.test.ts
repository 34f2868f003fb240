import { costOf, gainOf, nextGainSort, noGainSort, priceNow } from './basePrices';
import { columnsAfterPinch } from './filters';
import { choiceOf, hasGroups } from './accounts';

test('a column is sorted falling, rising and not at all', () => {
  const [falling, rising] = [nextGainSort(noGainSort, 2), nextGainSort(nextGainSort(noGainSort, 2), 2)];
  expect([falling, rising, nextGainSort(rising, 2), nextGainSort(rising, 3)]).toEqual([
    { SortKey: 2, SortType: 1 },
    { SortKey: 2, SortType: 0 },
    noGainSort,
    { SortKey: 3, SortType: 1 },
  ]);
});

test.each([
  [null, '--'],
  ['', '--'],
  [0, '+0'],
  ['-1.5', '-1.5'],
])('a difference of %j', (difference, text) => expect(gainOf(difference).text).toBe(text));

test.each([
  ['has cost as much as it is worth', { SellMinPrice: 5, BasePrice: 5 }, 5, 0],
  ['has cost nothing', { SellMinPrice: 5, DiffPrice: 5 }, 0, 5],
  ['has a cost price, and no price on the market', { BasePrice: 5 }, 5, null],
  ['has no cost price', { SellMinPrice: 5 }, null, null],
])('an item that %s, from a server that leaves out each 0', (_what, row, BasePrice, DiffPrice) =>
  expect(costOf(row)).toEqual({ BasePrice, DiffPrice }),
);

test.each([
  [3.5, 4, '3.50'],
  [0, 4, '4.00'],
  [0, 0, ''],
])('an item sold from %s, with a reference price of %s, is filled in as “%s”', (SellMinPrice, ReferencePrice, price) =>
  expect(priceNow({ SellMinPrice, ReferencePrice })).toBe(price),
);

test.each([
  [2, 5, 3],
  [1.3, 5, 4],
  [1.3, 3, 3],
  [1, 4, 4],
  [0.5, 3, 5],
])('a pinch by %s in %s columns leads to %s', (scale, from, to) => expect(columnsAfterPinch(scale, from)).toBe(to));

test('the account button shows what is chosen', () => {
  const account = (SteamId: string) => ({
    SteamId,
    NickName: SteamId,
    Img: `${SteamId}.img`,
    Avatar: `${SteamId}.avatar`,
  });
  const group = (GroupId: string, ...ids: string[]) => ({
    GroupId,
    GroupName: '',
    SteamGroupForSteams: ids.map(account),
  });
  const groups = [group('0'), group('1', 'a', 'b')];
  expect(choiceOf(account('a'), [], groups)).toEqual({ picture: 'a.img', name: 'a' });
  expect(choiceOf(account('-1'), [], groups)).toBe('all');
  expect(choiceOf(account('a'), ['b'], groups)).toEqual({ picture: 'b.avatar', name: 'b' });
  expect(choiceOf(account('a'), ['a', 'b'], groups)).toBe('group');
  expect([hasGroups(groups), hasGroups([group('0', 'a'), group('1')])]).toEqual([true, false]);
});
