import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ScrollView, StyleSheet } from 'react-native';
import type { SteamAccount } from '@/core/api/steam';
import { lastTapHere } from '@/core/helpers/tap';
import { ThisRoute } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { reply } from '@service/testService';
import { unsettledOf } from '@service/trade/orders/delivery';
import { walletOf } from '@service/trade/wallets';
import { testDesk, type Payment } from '../payment/testDesk';
import CashDeskView from '../CashDeskView';
import { CashDesk } from './CashDesk';

const desk = testDesk();
const { service, user } = desk;
const dear = () =>
  [...service.world.listings.values()].find(
    ({ trade, state, price, seller, asset }) =>
      asset.type.sub === 'ak-47' &&
      trade === 'sale' &&
      state === 'live' &&
      price > 30_000 &&
      price < 90_000 &&
      seller !== user &&
      !seller.id.endsWith('7'),
  )!;

const show = (payment: Payment) => renderScreen(<CashDesk desk={payment} pay={payment.pay} />, { name: 'desk' });

function open(money: string, more: object = {}) {
  const payment = desk.open({ type: 1, money, goodsNums: [dear().num], ...more });
  const pay = jest.spyOn(payment, 'pay').mockResolvedValue();
  const recharge = jest.spyOn(payment, 'goToRecharge').mockReturnValue();
  show(payment);
  return { pay, recharge };
}
const press = async (label: string) => fireEvent.press(await screen.findByLabelText(label));

beforeEach(() => desk.reset());
afterEach(() =>
  ['UserFundManage/GetTotalMoney', 'Voucher/GetVoucherList', 'Pay/QueryPayTypeConfig'].forEach((path) =>
    service.before(path, undefined),
  ),
);

test('voucher and instalments change what is due, and go out with the payment', async () => {
  const { pay } = open('400.00');
  await screen.findByLabelText('余额');
  await waitFor(() => expect(screen.getByLabelText('余额')).toBeChecked());
  fireEvent.press(await screen.findByText('代金券'));
  await press('步枪专享券, ¥15');
  await press('确定');
  await press('花呗分期');
  fireEvent.press(screen.getByText(/× 12/));
  await press('确认支付');
  // 385 and 7.5 % of it
  expect(pay.mock.calls[0]![0]).toMatchObject({
    way: 3,
    price: '385.00',
    due: '413.88',
    voucher: { Face: 15 },
    period: { FQNum: 12 },
  });
});

test('on a low screen, the receiving account stays in view until somebody chooses to pay in instalments', async () => {
  service.before('Pay/QueryPayTypeConfig', () => reply([1, 3, -1]));
  open('400.00');
  await waitFor(() => expect(screen.getByLabelText('余额')).toBeChecked());
  const list = screen.UNSAFE_getAllByType(ScrollView).find(({ props }) => props.onContentSizeChange)!;
  const { scrollToEnd } = list.instance as ScrollView;
  fireEvent(list, 'contentSizeChange');
  expect(scrollToEnd).not.toHaveBeenCalled();
  await press('花呗分期');
  fireEvent(list, 'contentSizeChange');
  expect(scrollToEnd).toHaveBeenCalled();
});

test('when the chosen voucher is used elsewhere, nobody pays more than they have read', async () => {
  const { pay } = open('400.00');
  await waitFor(() => expect(screen.getByLabelText('确认支付')).toBeEnabled());
  fireEvent.press(await screen.findByText('代金券'));
  await press('步枪专享券, ¥15');
  await press('确定');
  service.before('Voucher/GetVoucherList', () => reply([]));
  await act(async () => reload());
  await waitFor(() => expect(screen.queryByText('代金券')).toBeNull());
  await press('确认支付');
  expect(pay).not.toHaveBeenCalled();
  await press('确认支付');
  expect(pay.mock.calls).toMatchObject([[{ due: '400.00' }]]);
});

test('an offer of the payment app stays the chosen one, also where another takes its place', async () => {
  const offers = ['By card', 'In parts'].map((OperationDesc) => ({ OperationDesc, PayOperationInfo: OperationDesc }));
  service.before('Pay/PayConsult', () =>
    reply({ ChannelInfo: [{ ChannelOperationInfo: 'C', PayOperationInfo: offers }] }),
  );
  const { pay } = open('400.00');
  fireEvent.press(await screen.findByRole('checkbox', { name: 'By card' }));
  offers.reverse();
  await act(async () => reload());
  await waitFor(() => expect(screen.getAllByRole('checkbox')[1]).toBeChecked());
  await press('确认支付');
  expect(pay.mock.calls[0]![0]).toMatchObject({ way: 1, operation: { PayOperationInfo: 'By card' } });
  service.before('Pay/PayConsult', undefined);
});

test('a balance that is too small leads to the recharge, one that is unknown isn’t offered', async () => {
  const { recharge } = open('9000.00');
  await press('余额');
  await press('去充值');
  await waitFor(() => expect(recharge).toHaveBeenCalled());
  screen.unmount();

  service.before('UserFundManage/GetTotalMoney', () => {
    throw new TypeError('Network request failed');
  });
  const { pay } = open('400.00');
  await waitFor(() => expect(screen.getByLabelText('支付宝')).toBeChecked());
  expect(screen.queryByLabelText('余额')).toBeNull();
  await press('确认支付');
  expect(pay.mock.calls[0]![0]).toMatchObject({ way: 1, due: '400.00' });
  service.before('UserFundManage/GetTotalMoney', undefined);
  fireEvent.press(screen.getByText(/部分支付信息加载失败/));
  expect(await screen.findByLabelText('余额')).toBeTruthy();
});

test('money of a recharge that arrives late is found, and no second recharge is offered', async () => {
  jest.useFakeTimers();
  const wallet = walletOf(service.world, user);
  const before = wallet.balance;
  const { recharge } = open('9000.00', { awaitsMoney: true });
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(screen.getByText(/充值到账中/)).toBeTruthy();
  expect(screen.getByLabelText('确认支付')).toBeDisabled();
  wallet.balance = 900_000;
  await act(() => jest.advanceTimersByTimeAsync(2500));
  expect(screen.getByLabelText('确认支付')).toBeEnabled();
  screen.unmount();

  // It may also arrive after the sheet has loaded its balance.
  wallet.balance = before;
  open('9000.00');
  await act(() => jest.advanceTimersByTimeAsync(100));
  fireEvent.press(screen.getByLabelText('余额'));
  await act(() => jest.advanceTimersByTimeAsync(100));
  wallet.balance = 900_000;
  fireEvent.press(screen.getByLabelText('去充值'));
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(screen.getByLabelText('确认支付')).toBeEnabled();
  expect(recharge).not.toHaveBeenCalled();
  wallet.balance = before;
  jest.useRealTimers();
});

/** Holds a response back until the returned function is called. */
function hold(path: string): () => Promise<void> {
  let letGo = () => undefined as void;
  const held = new Promise<void>((resolve) => (letGo = resolve));
  service.before(path, () => held);
  return () => act(async () => letGo());
}

test('the way to pay doesn’t change by itself when money comes in just before the tap', async () => {
  const wallet = walletOf(service.world, user);
  const before = wallet.balance;
  const { pay } = open('9000.00');
  await waitFor(() => expect(screen.getByLabelText('支付宝')).toBeChecked());
  wallet.balance = 1_000_000;
  await act(async () => reload());
  await screen.findByText(/^余额：10000/);
  await press('确认支付');
  expect(pay.mock.calls[0]![0]).toMatchObject({ way: 1 });
  wallet.balance = before;
});

test('a balance that is still on its way is neither too small nor paid with, and can be asked for again', async () => {
  jest.useFakeTimers();
  const letGo = hold('UserFundManage/GetTotalMoney');
  open('400.00');
  await press('余额');
  expect(screen.getByLabelText('确认支付')).toBeDisabled();
  await act(() => jest.advanceTimersByTimeAsync(16_000));
  screen.getByText('等待时间较长 · 重试');
  await letGo();
  await waitFor(() => expect(screen.getByLabelText('确认支付')).toBeEnabled());
  jest.useRealTimers();
});

test.each([
  ['keep their place once somebody may be about to tap', 600, true],
  ['leave no gap below them when all has loaded at once', 100, false],
])('ways to pay %s', async (_what, time, isKept) => {
  jest.useFakeTimers();
  const letGo = hold('Pay/PayConsult');
  open('50.00');
  const room = () => {
    let view = screen.getByLabelText('余额').parent;
    while (view && !(StyleSheet.flatten(view.props.style)?.minHeight > 100)) view = view.parent;
    return StyleSheet.flatten(view?.props.style)?.minHeight;
  };
  await act(() => jest.advanceTimersByTimeAsync(time));
  const before = room();
  expect(before).toBeGreaterThan(180);
  // The payment app has no offers for so little.
  await letGo();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(room()).toBe(isKept ? before : undefined);
  service.before('Pay/PayConsult', undefined);
  jest.useRealTimers();
});

test('after a recharge nothing is paid without the voucher, and the balance that just covers the rest is chosen', async () => {
  service.before('Pay/QueryPayTypeConfig', () => reply([1, -1]));
  const letGo = hold('Voucher/GetVoucherList');
  const balance = walletOf(service.world, user).balance / 100;
  const { pay } = open((balance + 5).toFixed(2), { couponId: `${user.id}01` });
  await screen.findByText(/^余额：/);
  expect(screen.getByLabelText('确认支付')).toBeDisabled();
  await letGo();
  await waitFor(() => expect(screen.getByLabelText('余额')).toBeChecked());
  await press('确认支付');
  expect(pay.mock.calls[0]![0]).toMatchObject({ way: -1, due: balance.toFixed(2), voucher: { Face: 5 } });
});

test('nor is anything paid when the voucher couldn’t be loaded at first', async () => {
  service.before('Voucher/GetVoucherList', () => reply(null, 500, '服务器繁忙'));
  const { pay } = open('400.00', { couponId: `${user.id}01` });
  const again = await screen.findByText(/服务器繁忙/);
  expect(screen.getByLabelText('确认支付')).toBeDisabled();
  service.before('Voucher/GetVoucherList', undefined);
  fireEvent.press(again);
  await waitFor(() => expect(screen.getByLabelText('确认支付')).toBeEnabled());
  await press('确认支付');
  expect(pay.mock.calls[0]![0]).toMatchObject({ due: '395.00', voucher: { Face: 5 } });
});

test('a sheet that is shown again goes on with the account and the way that were chosen', async () => {
  const [first, second] = user.accounts.map(({ steamId }) => ({ SteamId: steamId, NickName: '' }));
  const payment = desk.open({ type: 1, receiver: first });
  desk.appEnd = 'cancelled';
  await payment.pay(desk.choose(payment, { way: 1, receiver: second }));
  await payment.continuePayClick();
  show(payment);
  // Only the second account has unsettled sales.
  const unsettled = unsettledOf(service.world, user, second!.SteamId) / 100;
  expect(unsettled).toBeGreaterThan(0);
  expect(await screen.findByText(new RegExp(`^其中${unsettled.toFixed(2)}元`))).toBeTruthy();
  // The balance would pay at once.
  await waitFor(() => expect(screen.getByLabelText('支付宝')).toBeChecked());
});

const [unbound, left, other] = ['1', '2', '3'].map((SteamId) => ({ SteamId })) as [
  SteamAccount,
  SteamAccount,
  SteamAccount,
];
test.each([
  ['leaves its place to the one that is left', [left], left],
  ['isn’t replaced by one that nobody has chosen', [left, other], unbound],
])('an account that was unbound elsewhere %s', async (_what, accounts, receiver) => {
  stored.change({ STEAMINFOLIST: [unbound, ...accounts], RECEIVEGOODSSTEAMINFO: unbound });
  const { pay } = open('400.00');
  await screen.findByLabelText('余额');
  act(() => stored.change({ STEAMINFOLIST: accounts, RECEIVEGOODSSTEAMINFO: left }));
  await waitFor(() => expect(screen.getByLabelText('确认支付')).toBeEnabled());
  await press('确认支付');
  expect(pay.mock.calls[0]![0].receiver).toEqual(receiver);
});

test('who goes on tapping where “buy” was doesn’t pay before they can have read what', async () => {
  const at = { nativeEvent: { pageX: 338, pageY: 1300 } };
  // The tap on “buy”.
  lastTapHere(at as never);
  const letGo = hold('UserFundManage/GetTotalMoney');
  const { pay } = open('400.00');
  const button = await screen.findByLabelText('确认支付');
  // The sheet has been there for long when its button can be pressed.
  await act(() => new Promise((resolve) => setTimeout(resolve, 1000)));
  await letGo();
  await waitFor(() => expect(button).toBeEnabled());
  fireEvent.press(button, at);
  expect(pay).not.toHaveBeenCalled();
  await act(() => new Promise((resolve) => setTimeout(resolve, 1000)));
  fireEvent.press(button, at);
  expect(pay).toHaveBeenCalledTimes(1);
});

test('who taps “recharge” twice doesn’t pay with the second tap, once the money of an earlier recharge has come', async () => {
  const wallet = { Remaining: 100, AvailableWaitSettlementMoney: 0 };
  service.before('UserFundManage/GetTotalMoney', () => reply(wallet));
  const { pay, recharge } = open('400.00');
  await press('余额');
  const at = { nativeEvent: { pageX: 195, pageY: 1300 } };
  const button = await screen.findByLabelText('去充值');
  wallet.Remaining = 900;
  fireEvent.press(button, at);
  await waitFor(() => expect(screen.getByLabelText('确认支付')).toBeEnabled());
  fireEvent.press(screen.getByLabelText('确认支付'), at);
  expect(recharge).not.toHaveBeenCalled();
  expect(pay).not.toHaveBeenCalled();
});

test('who taps twice on the button of the vouchers doesn’t pay with the second tap', async () => {
  const { pay } = open('400.00');
  await waitFor(() => expect(screen.getByLabelText('确认支付')).toBeEnabled());
  fireEvent.press(await screen.findByText('代金券'));
  const at = { nativeEvent: { pageX: 195, pageY: 1300 } };
  fireEvent.press(await screen.findByLabelText('确定'), at);
  fireEvent.press(screen.getByLabelText('确认支付'), at);
  expect(pay).not.toHaveBeenCalled();
});

test('a cash desk that is opened again while it is in front starts over, and doesn’t close', async () => {
  const view = (money: string) => (
    <ThisRoute value={{ key: 'desk', name: '/CashDeskView', params: desk.open({ type: 1, money }).params }}>
      <CashDeskView />
    </ThisRoute>
  );
  const { rerender } = renderScreen(view('12.00'));
  await screen.findByText(/12/);
  rerender(view('34.00'));
  await screen.findByText(/34/);
  expect(desk.log).toEqual([]);
});
