import { useState } from 'react';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Toasts } from '@/components/overlays/Toasts';
import { t } from '@/core/i18n/texts';
import { connection } from '@/core/net/connection';
import { ToastUtil } from '@/core/ToastUtil';
import { CommonListViewFooter, FailedView, LoadingView } from './placeholders';

test('a page that failed without a connection says so itself, not also a toast over its button', () => {
  connection.found(true);
  ToastUtil.showText(t('net_lost'));
  render(
    <>
      <FailedView onRetry={jest.fn()} />
      <Toasts />
    </>,
  );
  screen.getByText(t('net_lost'));
  expect(screen.queryByRole('alert')).toBeNull();
});

test.each([
  ['page', FailedView],
  ['list', ({ onRetry }: { onRetry: () => void }) => <CommonListViewFooter state="failed" onRetry={onRetry} />],
])('every “try again” of a %s counts, however soon it fails again', (_name, Failed) => {
  jest.useFakeTimers();
  const load = jest.fn();
  function Page() {
    const [isLoading, setLoading] = useState(false);
    const retry = () => {
      load();
      setLoading(true);
      setTimeout(() => setLoading(false), 100);
    };
    return isLoading ? <LoadingView /> : <Failed onRetry={retry} />;
  }
  render(<Page />);
  const wait = (time: number) => act(() => jest.advanceTimersByTime(time));
  wait(600);
  for (const _ of [1, 2, 3]) {
    fireEvent.press(screen.getByRole('button'), { nativeEvent: { pageX: 195, pageY: 400 } });
    wait(100);
    wait(600);
  }
  expect(load).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});
