import { ActivityIndicator } from 'react-native';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Toasts } from '@/components/overlays/Toasts';
import { ToastUtil } from '@/core/ToastUtil';
import { backAction } from './backAction';

test('whoever leaves a screen doesn’t wait for its answer on the next one', async () => {
  render(<Toasts />);
  act(() => void ToastUtil.showLoading(new Promise(() => undefined)));
  await waitFor(() => expect(screen.UNSAFE_queryByType(ActivityIndicator)).toBeTruthy());
  act(() => void backAction());
  expect(screen.UNSAFE_queryByType(ActivityIndicator)).toBeNull();
});
