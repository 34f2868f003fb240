import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { returnItem, withdrawReturn } from '@service/trade/leases/delivery';
import { moveRentOrder, owesPenalty, rentOrdersOf, type RentOrder } from '@service/trade/leases/leases';
import { rentRecord } from '@service/trade/leases/records';
import { demoPhone } from '@service/world';
import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { getTimeStr } from '@/core/helpers/timeTexts';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { sendOffer } from '@/trade/orders/offer';
import type { Payable } from '@/trade/payment/payable';
import OrderRentDetail from './OrderRentDetail';
import type { RentMoreDialogParams } from './params';
import { signIn } from '@/testing/signIn';

const service = testService();
const me = service.world.userByPhone(demoPhone);
const SEND = 'Rent/SendOffer';
const TRADABLE = 'SteamGoods/QueryAssetTradableTime';
const PENALTY = 'Rent/QueryOrderBreachPenaltyDetail';
const refused = reply(null, 500, '服务器繁忙');

const rented = (matches: (order: RentOrder) => boolean) =>
  [...rentOrdersOf(service.world).values()].find((order) => order.renter === me && matches(order))!;
const asked = (path: string) => service.seen.filter((request) => request.path === path).map(({ sent }) => sent);
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const press = async (name: string, time = 500) => {
  fireEvent.press(screen.getAllByRole('button', { name }).at(-1)!);
  await wait(time);
};
async function open(order: RentOrder, more: object = {}) {
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/OrderRentDetail');
  renderScreen(<OrderRentDetail />, {
    name: '/OrderRentDetail',
    params: { orderId: order.num, roleType: 1, ...more },
  });
  await wait(500);
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  signIn(me.id, { LanguageAutoKey: false });
  service.seen.length = 0;
  service.before('User/CheckSteamCookieNew', () => reply(true));
  service.before('Config/GetOrderTransactionPromptNew', () => reply({ Content: '' }));
});
afterEach(() => {
  for (const path of [SEND, TRADABLE, 'Rent/Revert', 'Rent/QueryOrderDetail', 'Rent/QueryBuyoutAmount'])
    service.before(path, undefined);
  queryClient.clear();
  jest.useRealTimers();
});

const isToSend = ({ state, step, sender, signBy }: RentOrder) =>
  state === LeaseState.handOver && step === LeaseStep.toSend && sender === 'renter' && !signBy;

test('after a payment the renter’s offer goes out by itself, and only once', async () => {
  const order = rented(isToSend);
  service.before(SEND, () => refused);
  await open(order, { firstAction: 'send' });
  await wait(5000);
  act(() => reload());
  await wait(5000);
  expect(asked(SEND)).toEqual([{ OrderId: order.num }]);
  screen.getByText(t('co_resend_offer_fail_tip'));
});

test('whoever opens the order later sends it by hand', async () => {
  await open(rented(isToSend));
  act(() => reload());
  await wait(3000);
  expect(asked(SEND)).toEqual([]);
});

test('an item that can be traded by the server’s time is sent, however late the phone’s clock is', async () => {
  const order = rented(isToSend);
  const record = rentRecord(order, { world: service.world, user: me, language: '2', headers: {}, origin: '' });
  const ServiceTime = record.ServiceTime! + 7200;
  service.before('Rent/QueryOrderDetail', () => reply({ ...record, ServiceTime, DeliveryTime: ServiceTime - 600 }));
  await open(order);
  screen.getByRole('button', { name: t('os_send_offer') });
});

test('an offer that is on its way already isn’t sent again', async () => {
  const order = rented(isToSend);
  service.before('User/CheckSteamCookieNew', () => new Promise((resolve) => setTimeout(resolve, 2000, reply(true))));
  void sendOffer(order.num, 'rent', true);
  await open(order, { firstAction: 'send' });
  await wait(5000);
  expect(asked(SEND)).toEqual([{ OrderId: order.num }]);
});

test.each([
  ['returned', 0],
  ['cancelled', 0],
  ['handOver', 1],
] as const)('the page of a lease that is %s closes %i forms for the same item', async (name, forms) => {
  const closed = jest.spyOn(Router, 'closeAbout').mockClear();
  await open(rented(({ state }) => state === LeaseState[name]));
  expect(closed).toHaveBeenCalledTimes(forms);
});

test('a sublet item is sent on the new renter’s order', async () => {
  const lease = rented(({ sublet }) => !!sublet);
  await open(lease);
  await press(t('os_send_offer'), 3000);
  expect(asked(SEND)).toEqual([{ OrderId: lease.sublet!.num }]);
});

test('a lease whose offer waits for a confirmation on Steam still says until when it lasts, and whose offer it is', async () => {
  const lease = rented(({ sublet }) => !!sublet);
  const record = rentRecord(lease, { world: service.world, user: me, language: '2', headers: {}, origin: '' });
  const SubletOrder = { ...record.SubletOrder, SendOfferRole: 0, ProgressStatus: LeaseStep.toAccept };
  service.before('Rent/QueryOrderDetail', () => reply({ ...record, SubletOrder }));
  service.before('Rent/AcceptOffer', () => reply({ NeedMobileConfirmation: true }));
  await open(lease);
  const facts = [record.RentExpire!, new RegExp(t('steam_nick'))];
  facts.forEach((text) => screen.getByText(text));
  await press(t('os_receive_offer'), 1000);
  screen.getByRole('button', { name: t('os_token_confirmation') });
  facts.forEach((text) => screen.getByText(text));
});

test('the time left of a lease stays right when its page loads again behind the question', async () => {
  const lease = rented(
    ({ state, step, security }) => state === LeaseState.running && step === LeaseStep.plain && security === '101',
  );
  await open(lease);
  await press(t('os_back'));
  await press(t('ob_early_return'));
  await wait(3_600_000);
  act(() => reload());
  await wait(1000);
  const left = Math.ceil((Math.floor(lease.endsAt / 1000) * 1000 - Date.now()) / 1000);
  screen.getByText(getTimeStr(left, t));
});

test('a phone whose clock is days ahead doesn’t return an item before its lease is over', async () => {
  const lease = rented(
    ({ state, step, security }) => state === LeaseState.running && step === LeaseStep.plain && security === '101',
  );
  const record = rentRecord(lease, { world: service.world, user: me, language: '2', headers: {}, origin: '' });
  const ServiceTime = lease.endsAt / 1000 - 86_400;
  service.before('Rent/QueryOrderDetail', () => reply({ ...record, ServiceTime }));
  jest.setSystemTime(lease.endsAt + 86_400_000);
  await open(lease);
  await press(t('os_back'));
  screen.getByText(t('ob_early_return'));
  expect(asked('Rent/Revert')).toEqual([]);
});

test('an early return is confirmed first, and can be tried again when it fails', async () => {
  const lease = rented(
    ({ state, step, security }) => state === LeaseState.running && step === LeaseStep.plain && security === '101',
  );
  await open(lease);
  service.before(TRADABLE, () => new Promise((resolve) => setTimeout(resolve, 3000)));
  await press(t('os_back'));
  await press(t('ob_early_return'));
  screen.getByRole('button', { name: t('os_back'), busy: true });
  await wait(3000);
  expect(asked('Rent/Revert')).toEqual([]);
  service.before('Rent/Revert', () => refused);
  await press(t('ob_make_sure_back'));
  screen.getByText('服务器繁忙');
  service.before('Rent/Revert', undefined);
  await press(t('ob_make_sure_back'));
  expect(lease.state).toBe(LeaseState.returning);
  expect(screen.queryByText(t('ob_early_return_tip'))).toBeNull();
});

/** Opens a lease whose deposit is paid, up to the question before it is bought for nothing more. */
async function askToBuyOut() {
  const lease = rented(
    ({ state, step, security, sublet }) =>
      state === LeaseState.running && step === LeaseStep.plain && security === '101' && !sublet,
  );
  await open(lease);
  await press(t('os_buyout'), 1000);
  await press(t('ob_make_sure_buyout'));
  return lease;
}

test('a lease that has run over behind the question isn’t bought before its renter has seen what it costs now', async () => {
  await askToBuyOut();
  service.before('Rent/QueryBuyoutAmount', () => reply({ PayAmount: 4.2, EarlyDay: 0, TimeoutDay: 1 }));
  await press(t('sure'), 1000);
  screen.getByRole('button', { name: t('ob_make_sure_buyout_and_pay', { price: '4.20' }) });
  expect(asked('Rent/Buyout')).toEqual([]);
});

test('an item whose deposit is paid is bought for nothing more, after a question', async () => {
  const lease = await askToBuyOut();
  expect(asked('Rent/Buyout')).toEqual([]);
  await press(t('sure'), 1000);
  expect(asked('Rent/Buyout')).toEqual([{ OrderIds: [lease.num] }]);
  expect(lease.state).toBe(LeaseState.boughtOut);
  screen.getByText(t('ob_had_buyout_this_goods'));
  await wait(2500);
  expect(screen.queryByText(t('ob_had_buyout_this_goods'))).toBeNull();
});

test.each([
  ['renewal_of_lease', 2],
  ['os_buyout', 1],
] as const)('an item on its way back is first called back, for what comes next (%s)', async (button, Purpose) => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const lease = rented(({ state, sublet }) => state === LeaseState.returning && !sublet);
  await open(lease);
  await press(t(button));
  expect(asked('Rent/CancelRevertOffer')).toEqual([]);
  await press(t(button), 1000);
  expect(asked('Rent/CancelRevertOffer')).toEqual([{ OrderId: lease.num, Purpose }]);
  if (Purpose === 1) screen.getByText(/^确认买断/);
  else expect(push).toHaveBeenCalledWith('/RentMoreDialogView', expect.objectContaining({ orderId: lease.num }));
  push.mockRestore();
});

test.each(['renewal_of_lease', 'os_buyout'] as const)(
  'an item that another phone has sent back meanwhile isn’t paid for before it is called back (%s)',
  async (button) => {
    const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
    const lease = rented(
      ({ state, step, sublet }) => state === LeaseState.running && step === LeaseStep.plain && !sublet,
    );
    await open(lease);
    returnItem(service.world, lease);
    await press(t(button), 1000);
    screen.getByText(t(button === 'os_buyout' ? 'order_cancel_price_buy_out' : 'order_cancel_price_rerent'));
    expect(push).not.toHaveBeenCalled();
    withdrawReturn(service.world, lease);
    push.mockRestore();
  },
);

test('an item under protection can’t be bought yet, also by those who have no days left to renew', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  await open(rented(({ state, step }) => state === LeaseState.running && step === LeaseStep.protected));
  await press(t('renewal_of_lease'));
  const { onBuyOut } = push.mock.lastCall![1] as unknown as RentMoreDialogParams;
  act(onBuyOut);
  await wait(500);
  screen.getByText(t('order_protect_buy_out'));
  push.mockRestore();
});

test('a renter can cancel while the owner hasn’t sent the item', async () => {
  const lease = rented(
    ({ state, step, sender }) => state === LeaseState.handOver && step === LeaseStep.toSend && sender === 'owner',
  );
  await open(lease);
  await press(t('co_cancel_order'));
  await press(t('co_cancel_order_cruel'), 1000);
  expect(lease.state).toBe(LeaseState.cancelled);
});

test('a question is closed once the lease has moved on', async () => {
  const lease = rented(
    ({ state, step, sublet }) => state === LeaseState.running && step === LeaseStep.plain && !sublet,
  );
  await open(lease);
  await press(t('os_buyout'), 1000);
  screen.getByText(t('os_rent_price_over_time'));
  moveRentOrder(service.world, lease, LeaseState.returned);
  act(() => reload());
  await wait(500);
  expect(screen.queryByText(t('os_rent_price_over_time'))).toBeNull();
});

test('an overdue lease is bought at what it costs by then, and not once another phone has sent the item back', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const lease = rented(({ state, sublet }) => state === LeaseState.running && !sublet);
  const day = 86_400_000;
  moveRentOrder(service.world, Object.assign(lease, { endsAt: Date.now() - 1.5 * day }), LeaseState.overdue);
  await open(lease);
  await press(t('os_buyout'), 1000);
  fireEvent.press(screen.getByText(/^确认买断/));
  const { money, askDue } = navigate.mock.lastCall![1] as Payable;
  expect(Number(await askDue!())).toBe(Number(money));
  lease.endsAt -= day;
  expect(Number(await askDue!())).toBeGreaterThan(Number(money));
  returnItem(service.world, lease);
  expect(await askDue!()).toBe(0);
});

test('a lease on credit that was renewed on another phone is bought for the days that were used', async () => {
  const lease = rented(
    ({ state, step, sublet }) => state === LeaseState.running && step === LeaseStep.plain && !sublet,
  );
  const visit = { world: service.world, user: me, language: '2', headers: {}, origin: '' };
  const record = { ...rentRecord(lease, visit), DepositsType: '301' as const, CouponMoney: 0, Price: 5 };
  service.before('Rent/QueryOrderDetail', () => reply({ ...record, RentDay: 10, ReletDay: 0 }));
  await open(lease);
  service.before('Rent/QueryOrderDetail', () => reply({ ...record, RentDay: 15, ReletDay: 5 }));
  service.before('Rent/QueryBuyoutAmount', () => reply({ PayAmount: 0, EarlyDay: 12, TimeoutDay: 0 }));
  await press(t('os_buyout'), 1000);
  screen.getByRole('button', { name: t('ob_make_sure_buyout_and_pay', { price: '15.00' }) });
});

test('the contract of a lease on credit opens after its payment, also when the server names no time to sign it', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const lease = rented(({ state }) => state === LeaseState.unpaid);
  const visit = { world: service.world, user: me, language: '2', headers: {}, origin: '' };
  service.before('Rent/QueryOrderDetail', () => reply(rentRecord({ ...lease, security: '301' }, visit)));
  service.before('Rent/PayOrders', () => reply({ OrderId: '1', ActionParam: '' }));
  service.before('Pay/QueryPayState', () => reply({ State: '支付成功' }));
  service.before('Rent/QueryContractSignStatus', () => reply({ WaitSignRentBrokerageContract: true }));
  stored.set('USERINFO', { UserId: me.id } as never);
  await open(lease);
  await press(t('order_alipay_free_deposit'), 3000);
  const orderInfo = expect.objectContaining({ OrderId: lease.num });
  expect(push).toHaveBeenCalledWith('/SignatureConfirmView', expect.objectContaining({ orderInfo }));
  push.mockRestore();
});

test('once the time to pay is over, the page no longer asks for it, however late the server is', async () => {
  const lease = rented(({ state }) => state === LeaseState.unpaid);
  lease.until = Date.now() + 3000;
  await open(lease);
  screen.getByText(new RegExp(t('os_complete_payment')));
  service.before('Rent/QueryOrderDetail', () => refused);
  await wait(4000);
  expect(screen.queryByText(new RegExp(t('os_complete_payment')))).toBeNull();
});

test('a failed reload keeps the lease on the page', async () => {
  const lease = rented(({ state }) => state === LeaseState.returned);
  await open(lease);
  service.before('Rent/QueryOrderDetail', () => refused);
  act(() => reload());
  await wait(500);
  screen.getByText(lease.num);
});

test.each([
  ['awaited', 1, '--'],
  ['assessed', 2, '--'],
  ['settled', 3, '¥12.5'],
])('an owner whose claim is %s sees what is paid for it', async (_what, ClaimStatus, paid) => {
  const lease = [...rentOrdersOf(service.world).values()].find(
    ({ owner, state }) => owner === me && state === LeaseState.defaulted,
  )!;
  const record = rentRecord(lease, { world: service.world, user: me, language: '1', headers: {}, origin: '' });
  const ClaimOrder = { ClaimType: 2, ClaimAmount: 12.5, ClaimDescription: '已核实', ClaimDetail: null };
  service.before('Rent/QueryOrderDetail', () => reply({ ...record, ClaimStatus, ClaimOrder }));
  await open(lease, { roleType: 2 });
  const amount = screen.getByText(paid);
  fireEvent.press(amount);
  await wait(500);
  expect(screen.queryAllByText('已核实')).toHaveLength(ClaimStatus === 3 ? 1 : 0);
  expect(asked(PENALTY)).toEqual([]);
});

test('a lease whose penalty couldn’t be loaded says so, and trying again brings it', async () => {
  const lease = [...rentOrdersOf(service.world).values()].find(owesPenalty)!;
  signIn(lease.renter.id);
  service.before(PENALTY, () => refused);
  await open(lease);
  service.before(PENALTY, undefined);
  fireEvent.press(screen.getByText(`${t('load_failed')} · ${t('try_again')}`));
  await wait(500);
  screen.getByRole('button', { name: t('or_pay_breach') });
});
