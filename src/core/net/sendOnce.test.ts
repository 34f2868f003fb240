import { renderHook } from '@testing-library/react-native';
import { noResponse } from './FetchManager';
import { Failure } from './callApi';
import { useSendOnce } from './sendOnce';

test('what is saved under the same name afterwards is sent, too', async () => {
  const { result } = renderHook(() => useSendOnce());
  const saved: string[] = [];
  const leave = jest.fn();
  const save = (text: string, end: 'answered' | 'lost' | 'lostBefore') =>
    result
      .current(
        async () => {
          if (end !== 'lostBefore') saved.push(text);
          if (end !== 'answered') throw new Failure(noResponse(), true, false, true);
        },
        async () => saved.length > 0,
        leave,
      )
      .catch(() => undefined);
  await save('1', 'lostBefore');
  expect(leave).not.toHaveBeenCalled();
  await save('1', 'answered');
  await save('2', 'answered');
  expect(leave).not.toHaveBeenCalled();
  await save('3', 'lost');
  expect(leave).toHaveBeenCalledTimes(1);
  await save('4', 'answered');
  expect(saved).toEqual(['1', '2', '3', '4']);
});

test('a server that doesn’t say whether a request has arrived holds its form for seconds only', async () => {
  jest.useFakeTimers();
  const { result } = renderHook(() => useSendOnce());
  const lose = () => Promise.reject(new Failure(noResponse(), true, false, true));
  const ended = jest.fn();
  result.current(lose, () => new Promise(() => undefined), jest.fn()).catch(ended);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(ended).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('what may have arrived isn’t sent again while the connection is lost', async () => {
  const { result } = renderHook(() => useSendOnce());
  const send = jest.fn(() => Promise.reject(new Failure(noResponse(), true, false, true)));
  const hasArrived = jest.fn((): Promise<unknown> => Promise.reject(new Failure(noResponse(), true)));
  const leave = jest.fn();
  const tap = () => result.current(send, hasArrived, leave).catch((error: Failure) => error.shown);
  await tap();
  expect(await tap()).toBe(false);
  hasArrived.mockResolvedValueOnce(true);
  await tap();
  expect(send).toHaveBeenCalledTimes(1);
  expect(leave).toHaveBeenCalledTimes(1);
});
