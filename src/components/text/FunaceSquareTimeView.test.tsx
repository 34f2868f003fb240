import { Text } from 'react-native';
import { act, render, screen } from '@testing-library/react-native';
import { FunaceSquareTimeView } from './FunaceSquareTimeView';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('counts each furnace of a recycled row down for itself, and ends once', () => {
  const timerClose = jest.fn();
  const title = (FurnaceID: string, RemainingTime: number | string) => (
    <Text>
      参与
      <FunaceSquareTimeView item={{ FurnaceID, RemainingTime }} timerClose={timerClose} />
    </Text>
  );
  const { rerender } = render(title('a', 3725));
  expect(screen.getByText('参与 (01:02:05)')).toBeTruthy();
  rerender(title('b', '2.9'));
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByText('参与 (00:01)')).toBeTruthy();
  // Another furnace with as much time left restarts the countdown.
  rerender(title('c', '2.9'));
  expect(screen.getByText('参与 (00:02)')).toBeTruthy();
  act(() => jest.advanceTimersByTime(5000));
  expect(screen.getByText('参与')).toBeTruthy();
  expect(timerClose.mock.calls).toEqual([['c']]);
  rerender(title('d', ''));
  expect(screen.getByText('参与')).toBeTruthy();
});
