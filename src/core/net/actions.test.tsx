import { act, renderHook } from '@testing-library/react-native';
import { useAction, useRowAction } from './actions';
import { callApi, Failure } from './callApi';
import { read } from '@/core/contract';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { TestScreen } from '@/testing/renderScreen';

jest.useFakeTimers();

const call = read<{ sort: number }, unknown>('POST Test/List');
const refusal = new Failure(
  { StatusCode: 0, StatusMsg: '', StatusData: { ResultCode: 5, ResultMsg: 'no', ResultData: null } },
  false,
);

test('an action runs once at a time, shows its failure once, and always ends', async () => {
  const show = jest.spyOn(ToastUtil, 'showText');
  let fail = (_error: unknown) => undefined as void;
  const action = jest.fn(() => new Promise((_resolve, reject) => (fail = reject)));
  const { result } = renderHook(() => useAction(action));
  let first = Promise.resolve(true);
  let second = Promise.resolve(true);
  act(() => {
    first = result.current.run();
    second = result.current.run();
  });
  expect(result.current.isBusy).toBe(true);
  expect(await second).toBe(false);
  await act(async () => fail(refusal));
  expect(await first).toBe(false);
  expect(action).toHaveBeenCalledTimes(1);
  expect(show.mock.calls).toEqual([['no']]);
  expect(result.current.isBusy).toBe(false);
});

test('an action without an answer says so once, in place of its loading indicator', async () => {
  globalThis.fetch = (() => new Promise(() => undefined)) as never;
  const shown = jest.spyOn(ToastUtil, 'showText').mockClear();
  const { result } = renderHook(
    () => useAction(() => ToastUtil.showLoading(Promise.all([1, 2].map((sort) => callApi(call, { sort }))))),
    { wrapper: TestScreen },
  );
  act(() => void result.current.run());
  await act(() => jest.advanceTimersByTimeAsync(14_000));
  expect(shown).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(shown.mock.calls).toEqual([[t('no_answer_yet')]]);
});

test('in a list, each row has its own action: none waits for another', async () => {
  const ends = new Map<string, () => void>();
  const action = jest.fn((id: string) => new Promise<void>((resolve) => ends.set(id, resolve)));
  const { result } = renderHook(() => useRowAction(action));
  act(() => ['a', 'a', 'b'].forEach((id) => void result.current.run(id)));
  expect(action.mock.calls).toEqual([['a'], ['b']]);
  await act(async () => ends.get('a')!());
  expect(['a', 'b'].map(result.current.isBusy)).toEqual([false, true]);
});

test('what is done with several rows includes none that is under way', async () => {
  const action = jest.fn((_ids: readonly string[]) => new Promise<void>(() => undefined));
  const { result } = renderHook(() => useRowAction(action));
  act(() => [['a', 'b'], ['b'], ['b', 'c'], ['c']].forEach((ids) => void result.current.run(ids)));
  expect(action.mock.calls).toEqual([[['a', 'b']], [['c']]]);
});
