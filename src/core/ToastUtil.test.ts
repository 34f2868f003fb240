import { act, renderHook } from '@testing-library/react-native';
import { ToastUtil, useToasts } from './ToastUtil';

test('a message that ends sooner stands above the others, which then stay in their place', () => {
  ToastUtil.showText('Somebody else has bought this item. Please choose another one.');
  ToastUtil.showText('Copied');
  const { result } = renderHook(useToasts);
  expect(result.current.map(({ content }) => content)).toEqual(['Copied', expect.stringContaining('Somebody')]);
  ToastUtil.hideAllTips();
});

test('the loading indicator shows as long as one of those runs that wait for something', async () => {
  const { result } = renderHook(useToasts);
  const ends: (() => void)[] = [];
  const wait = (text: string) => void ToastUtil.showLoading(new Promise<void>((end) => ends.push(end)), text);
  act(() => ['first', 'second', 'third'].forEach(wait));
  const shown: string[][] = [];
  for (const at of [1, 2, 0]) {
    shown.push(result.current.map(({ content }) => content));
    await act(async () => ends[at]!());
  }
  expect(shown).toEqual([['third'], ['third'], ['first']]);
  expect(result.current).toEqual([]);
});

test('a job without a limit shows on when another takes too long, and nothing shows after its end', async () => {
  jest.useFakeTimers();
  const { result } = renderHook(useToasts);
  const loading = () => result.current.filter(({ kind }) => kind === 'loading').map(({ content }) => content);
  let report = (_text: string) => {};
  let end = () => {};
  const upload = (say: typeof report) => {
    report = say;
    return new Promise<void>((resolve) => (end = resolve));
  };
  act(() => void ToastUtil.showLoading(upload, 'upload', false, 0));
  act(() => void ToastUtil.showLoading(new Promise(() => undefined), 'request'));
  expect(loading()).toEqual(['request']);
  act(() => void jest.advanceTimersByTime(15_000));
  expect(loading()).toEqual(['upload']);
  await act(async () => end());
  act(() => report('99%'));
  expect(loading()).toEqual([]);
  jest.useRealTimers();
});
