import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react-native';
import { read } from '@/core/contract';
import { navigationRef, Router, ThisRoute } from '@/core/navigation/router';
import { overlay, page } from '@/core/navigation/routes';
import { useApiQuery } from '@/core/net/queries';
import { queryClient } from '@/core/net/queryClient';
import { reloadFront } from '@/core/net/reload';
import { stored, type PaymentKey } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { keepWaiting, beginPayment, leavePaymentApp, settlePayment } from './followPayments';
import { PAID } from './paymentApp';
import { PayButton } from './PayButton';

const getOrder = read<void, string>('GET Test/Order');
const purpose = { orderIds: ['1'] };
const place = { title: 'wallet_title', page: ['/MyWallet'] } as const;
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

function Order() {
  useApiQuery(getOrder, undefined);
  return <PayButton purpose={purpose} title="Pay" onPress={() => undefined} />;
}

beforeEach(() => {
  jest.useFakeTimers();
  stored.set('USERINFO', { UserId: '1' } as never);
  globalThis.fetch = (async () => {
    await new Promise((resolve) => setTimeout(resolve, 5000));
    return Response.json({ StatusCode: 0, StatusData: { ResultCode: 0, ResultMsg: '', ResultData: 'order' } });
  }) as never;
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test.each([
  ['has just been paid', (key: PaymentKey) => settlePayment(key, 'paid'), 0],
  ['may have been paid, which nobody has confirmed', keepWaiting, 30_000],
  [
    'is paid by the word of the payment app alone',
    (key: PaymentKey) => void leavePaymentApp(key, { resultStatus: PAID, memo: '' }, true),
    30_000,
  ],
])(
  'the pay button of an order that %s doesn’t come back before the page has loaded again',
  async (_how, end, after) => {
    renderScreen(<Order />);
    await wait(5500);
    expect(screen.getByText('Pay')).toBeTruthy();
    const key = beginPayment(purpose, { place }, () => true);
    await wait(100);
    act(() => end(key));
    await wait(after + 5000);
    expect(screen.getByText('Being confirmed')).toBeTruthy();
    await wait(1000);
    expect(screen.getByText('Pay')).toBeTruthy();
  },
);

test('nor does it when a sheet above the page tells of the payment, and closes', async () => {
  const Stack = createNativeStackNavigator<Record<string, undefined>>();
  const load = () => Promise.reject(new Error('not loaded here'));
  Router.setUp({
    registry: { '/Order': page(load), '/Paid': overlay(load) } as never,
    containers: {} as never,
    openLogin: () => undefined,
  });
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer ref={navigationRef} onStateChange={reloadFront}>
        <Stack.Navigator screenLayout={({ route, children }) => <ThisRoute value={route}>{children}</ThisRoute>}>
          <Stack.Screen name="/Order" component={Order} />
          <Stack.Screen name="/Paid">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
  await wait(5500);
  const key = beginPayment(purpose, { place }, () => true);
  await wait(100);
  act(() => {
    settlePayment(key, 'paid');
    navigationRef.navigate('/Paid' as never);
  });
  await wait(2000);
  act(() => Router.pop());
  await wait(4000);
  const isConfirmed = () => !screen.queryByText('Being confirmed');
  expect(isConfirmed()).toBe(false);
  await wait(2000);
  expect(isConfirmed()).toBe(true);
});
