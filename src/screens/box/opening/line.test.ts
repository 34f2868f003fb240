import type { BoxResultItem } from '../api';
import { isOver, nextResult, reelOf } from './line';

const item = (ID: string): BoxResultItem => ({ ID, Status: 100 });
const [a, b, c] = ['a', 'b', 'c'].map(item) as [BoxResultItem, BoxResultItem, BoxResultItem];
const opening = (Status: number, TotalCount: number, Results: BoxResultItem[]) => ({
  Status,
  Animation: { TotalCount, Results, ResultCount: Results.length, BoxImg: '', BoxName: '', ImgItems: [] },
});

test('results that come later are played after those that have been, each of them once', () => {
  expect(nextResult([a, b], [])).toBe(a);
  expect(nextResult([a, b], [b, a])).toBeUndefined();
  expect(nextResult([a, b, c], [b, a])).toBe(c);
});

test.each([
  ['some cases are still to be opened', opening(200, 3, [a, b]), [b, a], false],
  ['the last result has been played', opening(200, 2, [a, b]), [b, a], true],
  ['there will be no more results than these', opening(900, 3, [a, b]), [b, a], true],
  ['the last result is still to be played', opening(900, 2, [a, b]), [a], false],
  ['nothing has been opened yet', opening(0, 3, []), [], false],
  ['the server doesn’t say how many cases there are', opening(200, 0, [a]), [a], false],
])('%s', (_name, state, shown, over) => {
  expect(isOver(state, shown)).toBe(over);
});

test('the result is the 30th cell, however few fillers there are', () => {
  const reel = reelOf([{ Img: '1' }, { Img: '2' }], c, [b, a]);
  expect(reel).toHaveLength(41);
  expect(reel.slice(29, 32)).toEqual([c, b, a]);
  expect(reelOf([], c, [])).toEqual([]);
});
