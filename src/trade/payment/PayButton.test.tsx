import { act, render, screen } from '@testing-library/react-native';
import { forgetPayment, trackPayment } from './openPayments';
import { PayButton } from './PayButton';

test('the pay button of an order that has just been paid doesn’t come back before the page has loaded again', () => {
  jest.useFakeTimers();
  const paid = { orderIds: ['1'] };
  const kept = { payOrderId: '', awaitedUntil: 0 };
  const payment = { isAwaited: true, kept, hasArrived: () => Promise.resolve(true) };
  render(<PayButton paid={paid} title="Pay" onPress={() => undefined} />);
  expect(screen.getByText('Pay')).toBeTruthy();
  act(() => trackPayment(paid, payment));
  act(() => forgetPayment(payment));
  act(() => void jest.advanceTimersByTime(1000));
  expect(screen.getByText('Being confirmed')).toBeTruthy();
  act(() => void jest.advanceTimersByTime(1000));
  expect(screen.getByText('Pay')).toBeTruthy();
  jest.useRealTimers();
});
