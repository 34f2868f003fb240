import { getTotalTime } from '@/core/helpers/time';
import { linePath, moved, nearest, timeTicks, valueTicks, zoomed } from './scale';

test.each([
  [0, 10, [0, 2, 4, 6, 8, 10]],
  [98.5, 101.2, [98, 99, 100, 101, 102]],
  [0.1, 0.3, [0.1, 0.15, 0.2, 0.25, 0.3]],
  [5, 5, [4.4, 4.6, 4.8, 5, 5.2, 5.4, 5.6]],
  [0, 0, [-1, -0.5, 0, 0.5, 1]],
])('values from %d to %d', (min, max, ticks) => {
  expect(valueTicks(min, max)).toEqual(ticks);
});

test.each([
  ['2025-03-01 00:00:00', '2025-03-02 00:00:00', ['03-01', '06:00', '12:00', '18:00', '03-02']],
  ['2025-02-26 08:00:00', '2025-03-04 08:00:00', ['02-27', '03-01', '03-03']],
  ['2024-10-10 00:00:00', '2025-10-10 00:00:00', ['2025', '04', '07', '10']],
])('times from %s to %s', (from, to, labels) => {
  expect(timeTicks({ from: getTotalTime(from), to: getTotalTime(to) }).map(({ label }) => label)).toEqual(labels);
});

test('a window without a range has no times, and doesn’t search for them for ever', () => {
  expect(timeTicks({ from: NaN, to: NaN })).toEqual([]);
});

const all = { from: 0, to: 100 };

test('zoom and drag stay inside the data', () => {
  expect(zoomed(all, all, 2, 50, 1)).toEqual({ from: 25, to: 75 });
  expect(zoomed({ from: 0, to: 50 }, all, 0.1, 10, 1)).toEqual(all);
  expect(zoomed(all, all, 1000, 100, 10)).toEqual({ from: 90, to: 100 });
  expect(moved({ from: 20, to: 40 }, all, -50)).toEqual({ from: 0, to: 20 });
  expect(moved({ from: 20, to: 40 }, all, 70)).toEqual({ from: 80, to: 100 });
});

test('the nearest point, also before the first and behind the last', () => {
  const points = [1, 5, 20].map((x) => ({ x, y: x }));
  expect([-3, 2, 4, 12, 13, 90].map((x) => nearest(points, x)?.x)).toEqual([1, 1, 5, 5, 20, 20]);
  expect(nearest([], 1)).toBeUndefined();
});

test('a smooth line passes through its points, and never beyond them', () => {
  const path = linePath(
    [0, 10, 0, 0].map((y, x) => ({ x: x * 10, y })),
    true,
  );
  expect(path.match(/[\d.]+,[\d.]+(?=C|$)/g)).toEqual(['0.0,0.0', '10.0,10.0', '20.0,0.0', '30.0,0.0']);
  expect(path).not.toContain('-');
});
