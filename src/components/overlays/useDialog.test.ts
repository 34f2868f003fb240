import { act, renderHook } from '@testing-library/react-native';
import { unlessLeft } from '@/core/navigation/place';
import { TestScreen } from '@/testing/renderScreen';
import { useDialog } from './useDialog';

test.each<[string, (string | undefined)[], boolean]>([
  ['the question is still open', [], true],
  ['the user has closed it', [undefined], false],
  ['the user has opened something else', [undefined, 'menu'], false],
  ['the user has closed it, and asked again', [undefined, 'question'], true],
])('an answer for a dialog, when %s', async (_when, steps, goesOn) => {
  const { result } = renderHook(() => useDialog<string>(), { wrapper: TestScreen });
  act(() => result.current.show('question'));
  let answer = () => {};
  const asked = new Promise<void>((resolve) => (answer = resolve));
  const next = unlessLeft(asked).then(
    () => true,
    () => false,
  );
  for (const step of steps) act(() => (step ? result.current.show(step) : result.current.close()));
  answer();
  expect(await next).toBe(goesOn);
});

test.each([
  ['another one that was opened since stays', 'report', 'report'],
  ['the same one, asked again, closes too', 'question', undefined],
])('an action that ends late closes its own dialog: %s', (_what, next, left) => {
  const { result } = renderHook(() => useDialog<string>(), { wrapper: TestScreen });
  act(() => result.current.show('question'));
  const { close } = result.current;
  act(() => close());
  expect(result.current.open).toBeUndefined();
  act(() => result.current.show(next));
  act(() => close());
  expect(result.current.open).toBe(left);
});

test('a question about several rows gets them as a list', () => {
  const { result } = renderHook(() => useDialog<string[]>(), { wrapper: TestScreen });
  act(() => result.current.show(['1', '2']));
  expect(result.current.open).toEqual(['1', '2']);
});
