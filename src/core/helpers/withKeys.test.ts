import { withKeys, type Keyed } from './withKeys';

test('equal rows stay apart, also on two pages, and keep their keys when they load again', async () => {
  const keys = async (index: number) => {
    const rows: (Keyed & { amount: number })[] = [{ amount: 5 }, { amount: 5 }];
    const page = await withKeys({ PageResult: rows }, new AbortController().signal, index);
    return page.PageResult.map(({ key }) => key);
  };
  const both = [...(await keys(1)), ...(await keys(2))];
  expect(new Set(both).size).toBe(4);
  expect([...(await keys(1)), ...(await keys(2))]).toEqual(both);
});
