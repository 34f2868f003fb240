import { renderHook } from '@testing-library/react-native';
import * as renewal from '@/core/net/reload';
import { useRowsEnd } from './useRowsEnd';

test.each([
  ['a minute', 60, 1],
  ['a month', 30 * 86_400, 0],
])('rows that have %s left load again when it is over, and not before', (_time, RemainingTime, times) => {
  jest.useFakeTimers();
  const renew = jest.spyOn(renewal, 'reload').mockReset();
  renderHook(() => useRowsEnd([{ RemainingTime, answeredAt: Date.now() }]));
  jest.advanceTimersByTime(59_000);
  expect(renew).not.toHaveBeenCalled();
  jest.advanceTimersByTime(3000);
  expect(renew).toHaveBeenCalledTimes(times);
});
