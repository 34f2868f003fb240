import { act, renderHook } from '@testing-library/react-native';
import { useDialog } from './useDialog';

test.each(['another', 'the same'])('an action that ends late leaves a dialog that was opened since: %s', (next) => {
  const { result } = renderHook(() => useDialog<string>());
  act(() => result.current.show('the same'));
  const { close } = result.current;
  act(() => close());
  expect(result.current.open).toBeUndefined();
  act(() => result.current.show(next));
  act(() => close());
  expect(result.current.open).toBe(next);
});
