import { act, render, screen } from '@testing-library/react-native';
import { beginPayment, settlePayment } from './openPayments';
import { PayButton } from './PayButton';

test('the pay button of an order that has just been paid doesn’t come back before the page has loaded again', async () => {
  jest.useFakeTimers();
  const paid = { orderIds: ['1'] };
  const place = { title: 'wallet_title', page: ['/MyWallet'] } as const;
  const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
  render(<PayButton paid={paid} title="Pay" onPress={() => undefined} />);
  expect(screen.getByText('Pay')).toBeTruthy();
  const key = beginPayment(paid, { place }, () => true);
  await wait(100);
  act(() => settlePayment(key, 'paid'));
  await wait(1000);
  expect(screen.getByText('Being confirmed')).toBeTruthy();
  await wait(1000);
  expect(screen.getByText('Pay')).toBeTruthy();
  jest.useRealTimers();
});
