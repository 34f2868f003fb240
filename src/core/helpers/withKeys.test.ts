import { withKeys, withTimeKeys, type Keyed } from './withKeys';

test.each([
  ['also on two pages', withKeys, 4],
  ['and one that moves to the next page is the same one', withTimeKeys, 2],
])('equal rows stay apart, %s, and keep their keys when they load again', async (_, complete, count) => {
  const keys = async (index: number) => {
    const rows: (Keyed & { amount: number })[] = [{ amount: 5 }, { amount: 5 }];
    const page = await complete({ PageResult: rows }, new AbortController().signal, index);
    return page.PageResult.map(({ key }) => key);
  };
  const both = [...(await keys(1)), ...(await keys(2))];
  expect(new Set(both).size).toBe(count);
  expect([...(await keys(1)), ...(await keys(2))]).toEqual(both);
});
