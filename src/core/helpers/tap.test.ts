import { HandleSingleTap } from './tap';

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
