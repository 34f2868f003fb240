import { getYearImg, handleImageSize, handleImageUrl } from './pictures';
import { getTotalTime } from './time';

jest.mock('@/core/settings', () => ({ serviceOrigin: 'http://localhost:4100' }));

const resize = 'x-oss-process=image/resize';
test.each<[string, number | undefined, number | undefined, string | undefined]>([
  ['//img.test/a.png', 100, 80, `https://img.test/a.png?${resize},m_fill,h_80,w_100`],
  ['//img.test/a.png', 100, undefined, `https://img.test/a.png?${resize},m_fill,w_100`],
  ['//img.test/a.png', undefined, undefined, 'https://img.test/a.png'],
  ['https://img.test/a.png?v=2', 100, undefined, `https://img.test/a.png?v=2&${resize},m_fill,w_100`],
  [`//img.test/a.png?${resize},w_9`, 100, 80, `https://img.test/a.png?${resize},w_9`],
  ['http://img.test/?from=HTTP://b.test', undefined, undefined, 'https://img.test/?from=https://b.test'],
  ['http://localhost:4100/pictures/a', 9, undefined, `http://localhost:4100/pictures/a?${resize},m_fill,w_9`],
  ['/pictures/a', undefined, undefined, 'http://localhost:4100/pictures/a'],
  ['data:image/png;base64,AAAA', 100, 80, 'data:image/png;base64,AAAA'],
  ['', 100, 80, undefined],
])('%s at %s × %s', (address, width, height, whole) => expect(handleImageUrl(address, width, height)).toBe(whole));

test.each([
  [1000, 500, 191, 125],
  [100, 200, 125, 191],
  [100, 100, 125, 125],
  [160, 160, 160, 160],
  [400, 400, 191, 191],
])('a chat picture of %s × %s', (width, height, shownWidth, shownHeight) =>
  expect(handleImageSize(width, height, 375)).toEqual({ width: shownWidth, height: shownHeight }),
);

test.each([
  ['2024-06-10 00:00:00', 'third'],
  ['2024-06-09 23:59:59', 'second'],
  ['2021-12-31 00:00:00', undefined],
  ['2040-01-01 00:00:00', undefined],
])('at %s an account of June 2021 has the %s badge', (now, picture) => {
  const created = getTotalTime('2021-06-10 12:00:00') / 1000;
  expect(getYearImg(created, ['first', 'second', 'third'], getTotalTime(now))).toBe(picture);
});
