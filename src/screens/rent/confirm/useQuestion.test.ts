import { act, renderHook } from '@testing-library/react-native';
import { useQuestion } from './useQuestion';

test('a dialog that answers late, after it was closed, leaves the next question open', async () => {
  const { result } = renderHook(() => useQuestion<'fraud' | 'notice'>());
  act(() => void result.current.ask('fraud'));
  const { answer } = result.current.asked!;
  act(() => answer(false));
  let isKnown: boolean | undefined;
  act(() => void result.current.ask('notice').then((isYes) => (isKnown = isYes)));
  act(() => answer(false));
  expect(result.current.asked?.kind).toBe('notice');
  await act(async () => result.current.asked!.answer(true));
  expect(isKnown).toBe(true);
});
