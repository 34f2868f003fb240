import { act, screen } from '@testing-library/react-native';
import { get } from '@/core/contract';
import { useApiQuery } from '@/core/net/queries';
import type { PaymentKey } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { awaitMoneyOf, beginPayment, settlePayment } from './openPayments';
import { PayButton } from './PayButton';

const getOrder = get<void, string>('Test/Order');
const paid = { orderIds: ['1'] };

function Order() {
  useApiQuery(getOrder, undefined);
  return <PayButton paid={paid} title="Pay" onPress={() => undefined} />;
}

test.each([
  ['has just been paid', (key: PaymentKey) => settlePayment(key, 'paid'), 0],
  ['may have been paid, which nobody has confirmed', awaitMoneyOf, 30_000],
])(
  'the pay button of an order that %s doesn’t come back before the page has loaded again',
  async (_how, end, after) => {
    jest.useFakeTimers();
    const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
    globalThis.fetch = (async () => {
      await new Promise((resolve) => setTimeout(resolve, 5000));
      return Response.json({ StatusCode: 0, StatusData: { ResultCode: 0, ResultMsg: '', ResultData: 'order' } });
    }) as never;
    renderScreen(<Order />);
    await wait(5500);
    expect(screen.getByText('Pay')).toBeTruthy();
    const place = { title: 'wallet_title', page: ['/MyWallet'] } as const;
    const key = beginPayment(paid, { place }, () => true);
    await wait(100);
    act(() => end(key));
    await wait(after + 5000);
    expect(screen.getByText('Being confirmed')).toBeTruthy();
    await wait(1000);
    expect(screen.getByText('Pay')).toBeTruthy();
    jest.useRealTimers();
  },
);
