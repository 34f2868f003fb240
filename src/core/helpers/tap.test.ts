import { HandleSingleTap, ignoreTap } from './tap';

it('lets one action through, app-wide, until its window has passed', () => {
  jest.useFakeTimers();
  const other = jest.fn();
  expect(HandleSingleTap(() => 'ran', 1000)).toBe('ran');
  jest.advanceTimersByTime(900);
  // An ignored tap doesn't extend the wait.
  expect(HandleSingleTap(other, 5000)).toBeUndefined();
  jest.advanceTimersByTime(100);
  HandleSingleTap(other);
  expect(other).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(500);
  // An action that fails holds the guard no longer than others.
  expect(() =>
    HandleSingleTap(() => {
      throw new Error('no');
    }),
  ).toThrow();
  jest.advanceTimersByTime(500);
  expect(HandleSingleTap(() => 'again')).toBe('again');
  jest.useRealTimers();
});

it('hears a tap although the phone’s clock was set back since the button came', () => {
  const tap = { nativeEvent: { pageX: 200, pageY: 500 } } as Parameters<typeof ignoreTap>[0];
  const cameAt = Date.now();
  ignoreTap(tap, 'pay', 0);
  expect(ignoreTap(tap, 'back', cameAt)).toBeGreaterThan(0);
  jest.useFakeTimers({ now: cameAt - 3 * 3_600_000 });
  expect(ignoreTap(tap, 'back', cameAt)).toBe(0);
  jest.useRealTimers();
});

it('hears the first tap after a start, also in the corner where the back button is', () => {
  const tap = { nativeEvent: { pageX: 20, pageY: 25 } } as Parameters<typeof ignoreTap>[0];
  expect(ignoreTap(tap, 'back', Date.now())).toBe(0);
});
