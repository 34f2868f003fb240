import { act, renderHook } from '@testing-library/react-native';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';
import { useCountdown, type Target } from './useCountdown';

beforeEach(() => jest.useFakeTimers({ now: 1_000_000_000_000 }));
afterEach(() => jest.useRealTimers());

const count = (target: Target, onEnd = jest.fn()) => ({
  onEnd,
  ...renderHook((props: { target: Target }) => useCountdown(props.target, onEnd), { initialProps: { target } }),
});

test('counts against the clock and ends once', () => {
  const { result, onEnd } = count({ inSeconds: 3 });
  expect(result.current).toBe(3);
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current).toBe(2);
  // After the phone was asleep, the next tick is right again.
  jest.setSystemTime(1_000_000_060_000);
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current).toBe(0);
  act(() => jest.advanceTimersByTime(5000));
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test('stands still deep under other screens, and ends there', () => {
  const buried = jest.spyOn(Router, 'isBuried').mockReturnValue(true);
  const { result, onEnd } = count({ inSeconds: 5 });
  act(() => jest.advanceTimersByTime(2000));
  expect(result.current).toBe(5);
  buried.mockReturnValue(false);
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current).toBe(2);
  buried.mockReturnValue(true);
  act(() => jest.advanceTimersByTime(2000));
  expect(onEnd).toHaveBeenCalledTimes(1);
  buried.mockRestore();
});

test('a server time is read on the server’s clock, also once that is known', () => {
  const { result } = count({ atServerTime: 1_000_000_100_000 });
  expect(result.current).toBe(100);
  act(() => stored.set('DiffTIME', 30));
  expect(result.current).toBe(70);
});

test('the same number of seconds, said anew, starts anew', () => {
  const { result, rerender } = count({ inSeconds: 60, since: Date.now() });
  act(() => jest.advanceTimersByTime(10_000));
  expect(result.current).toBe(50);
  act(() => rerender({ target: { inSeconds: 60, since: Date.now() } }));
  expect(result.current).toBe(60);
});

test('a countdown that mounts after its time ends, and one of zero seconds doesn’t', () => {
  const late = count({ inSeconds: 30, since: Date.now() - 60_000 });
  expect(late.result.current).toBe(0);
  expect(late.onEnd).toHaveBeenCalledTimes(1);
  const none = count({ inSeconds: 0, since: Date.now() });
  act(() => jest.advanceTimersByTime(2000));
  expect(none.onEnd).not.toHaveBeenCalled();
});
