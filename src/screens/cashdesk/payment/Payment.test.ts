import { createElement, type ReactNode } from 'react';
import { AppState } from 'react-native';
import { renderHook } from '@testing-library/react-native';
import { accountsOf, isFree } from '@service/trade/accountRentals/accountRentals';
import { ordersOf } from '@service/trade/orders/orders';
import { cancelOrder } from '@service/trade/orders/delivery';
import { pay, preparePayment } from '@service/trade/payments';
import { walletOf } from '@service/trade/wallets';
import { getBalance, PayType } from '@/core/api/payments';
import { toMoney } from '@/core/helpers/money';
import { ThisRoute } from '@/core/navigation/router';
import * as reloading from '@/core/net/reload';
import { stored } from '@/core/store';
import { lessVoucher } from '../amounts';
import type { PaymentFields } from '../api';
import { getRecipients } from '../gifts/api';
import { refuse } from '@service/core/dispatch';
import { reply } from '@service/testService';
import { startAgain } from '@/testing/startAgain';
import { aliPay } from '@/trade/payment/paymentApp';
import { checkPayment } from '@/trade/payment/followPayments';
import { findPayments, isBeingPaid } from '@/trade/payment/openPayments';
import { callApi } from '@/core/net/callApi';
import { setErrorRouting } from '@/core/net/FetchManager';
import { useOnceOrdered, usePaymentEnd } from '@/trade/payment/usePaymentEnd';
import { testDesk, type Payment } from './testDesk';
import type { CashDeskType } from '@/trade/payment/payable';
import type { Choice } from './business';

const desk = testDesk();
const { service, user, log } = desk;
const wait = (time = 9000) => jest.advanceTimersByTimeAsync(time);
const balance = () => walletOf(service.world, user).balance;
const paths = () => service.seen.map(({ path }) => path);
const later = (time: number) => () => new Promise<void>((resolve) => setTimeout(resolve, time));
const late = later(20_000);
const delayNext = (path: string) =>
  service.before(path, () => {
    service.before(path, undefined);
    return later(4000)();
  });
const signInAnother = () => stored.change({ TokenKey: 'other', USERINFO: { UserId: 'other' } as never });
const answer = (code: number, message: string, data: unknown = null) => reply(data, code, message);

const renderIn = (key: string, useHook: () => void) =>
  renderHook(useHook, {
    wrapper: ({ children }: { children: ReactNode }) =>
      createElement(ThisRoute, { value: { key, name: '/CreateFurnaceView' } }, children),
  });
/** The form that has opened a desk. Returns what closes it. */
function openForm() {
  const close = jest.fn();
  renderIn('form', () => useOnceOrdered(close));
  return close;
}

/** Somebody who can get a gift. */
async function friend() {
  const recipients = callApi(getRecipients);
  await wait(100);
  return (await recipients)![0]!.Id;
}

async function payInApp(payment: Payment, appEnd: typeof desk.appEnd) {
  desk.appEnd = appEnd;
  void payment.pay(desk.choose(payment, { way: PayType.alipay }));
  await wait();
}

beforeEach(() => {
  jest.useFakeTimers();
  desk.reset();
});
afterEach(() => {
  for (const path of [
    'Order/CreateOrdersNew',
    'Order/PreSaleFullPayment',
    'User/CheckSteamCookieNew',
    'Order/QueryWaitSendOfferOrders',
    'Order/GetOrderState',
    'Order/GetMyOrdersList',
    'Order/PayOrders',
    'CounterOfferApplication/CreateCounterOfferAndPay',
    'Pay/QueryPayState',
    'Rent/PayOrders',
  ])
    service.before(path, undefined);
  service.isLost = false;
  jest.useRealTimers();
});

test('what was left unpaid is paid from the question that follows, and not ordered again', async () => {
  const before = balance();
  const payment = desk.open({ type: 1 });
  const { money } = payment;
  await payInApp(payment, 'cancelled');
  expect(payment.step).toBe('unpaid');
  expect(balance()).toBe(before);

  void payment.continuePayClick();
  await wait(100);
  expect(payment).toMatchObject({ money, step: 'sheet' });
  expect(payment.orderIds).toHaveLength(1);
  void payment.pay(desk.choose(payment));
  await wait();
  expect(paths().filter((path) => path.startsWith('Order/CreateOrders'))).toHaveLength(1);
  expect(service.seen.find(({ path }) => path === 'Order/PayOrders')!.sent).toMatchObject({
    OrderIds: payment.orderIds,
  });
  expect(before - balance()).toBe(Math.round(Number(money) * 100));
  expect(payment.shown.success).toEqual({ paid: 1, buyerSends: 1, sellerSends: 0 });
});

test('a payment app that says nothing may have paid: the desk follows the money', async () => {
  const payment = desk.open({ type: 1 });
  desk.appEnd = 'silent';
  void payment.pay(desk.choose(payment, { way: PayType.alipay }));
  await wait(1000);
  expect(payment.step).toBe('pending');
  expect(isBeingPaid(payment.params)).toBe(true);
  await wait(20_000);
  expect(payment.shown.success).toBeDefined();
});

test('whoever doesn’t wait for the payment app any longer may have paid, and hears once of the money', async () => {
  renewable();
  let comeBack = () => undefined as void;
  const visit = jest.mocked(aliPay).getMockImplementation()!;
  jest.mocked(aliPay).mockImplementationOnce((order) => {
    void visit(order);
    return new Promise((resolve) => (comeBack = () => resolve({ resultStatus: '9000', memo: '' })));
  });
  const payment = desk.open(lease);
  await payInApp(payment, 'open');
  payment.leave();
  expect([log[0], isBeingPaid(lease)]).toEqual([expect.stringContaining('请勿重复支付'), true]);
  log.length = 0;
  desk.arrive();
  await wait(1100);
  comeBack();
  await wait();
  expect([log, desk.told]).toEqual([['“支付成功，点此在「租赁订单」查看”'], ['pending', 'paid']]);
});

test('ids go back to the server as they came', async () => {
  const answers = {
    'Order/CreateOrdersNew': { ActionParam: '', OrderId: '1', OrderNum: [11], SellSendOfferOrder: null },
    'Order/QueryWaitSendOfferOrders': [{ OrderId: 11, TradeType: 1 }],
    'SJReplace/SJReplacePay': { ActionParam: '', OrderId: '2' },
  };
  for (const [path, data] of Object.entries(answers)) service.before(path, () => reply(data));
  const payment = desk.open({ type: 1 });
  void payment.pay(desk.choose(payment));
  await wait();
  expect(payment.shown.success).toEqual({ paid: 1, buyerSends: 1, sellerSends: 0 });
  const bounty = desk.open({ type: 207, orderIds: [7 as never] });
  void bounty.pay(desk.choose(bounty));
  await wait();
  const sentTo = (end: string) => service.seen.find(({ path }) => path === end)!.sent;
  expect(sentTo('Order/SendOffer')).toEqual({ OrderId: 11 });
  expect(sentTo('SJReplace/SJReplacePay')).toMatchObject({ ID: 7 });
  service.before('SJReplace/SJReplacePay', undefined);
});

test('an order of cases is paid when the server says so, which knows its payment by `FurnaceID`', async () => {
  service.before('OpenBox/PayBoxOrders', () =>
    reply({ ActionParam: 'http://service.local/play/pay?payment=none', FurnaceID: 'P1' }),
  );
  service.before('Pay/QueryPayState', ({ sent }) =>
    reply({ State: (sent as { payOrderId: string }).payOrderId === 'P1' && arrived ? '支付成功' : '等待支付' }),
  );
  let arrived = false;
  const payment = desk.open({ type: 211, orderIds: ['C1'] });
  await payInApp(payment, 'paid');
  expect(desk.told).toEqual([]);
  arrived = true;
  await wait();
  expect(desk.told).toEqual(['paid']);
  service.before('OpenBox/PayBoxOrders', undefined);
});

test('“I have paid” is followed, too; money that comes after that isn’t followed by more', async () => {
  const payment = desk.open({ type: 1 });
  await payInApp(payment, 'cancelled');
  void payment.completedPayClick();
  await wait(1000);
  expect(payment.step).toBe('pending');
  await wait(40_000);
  expect(payment.step).toBe('late');

  void payment.continuePayClick();
  await wait(100);
  expect(payment.step).toBe('sheet');
  desk.arrive();
  void payment.pay(desk.choose(payment));
  await wait();
  expect(payment.shown.success).toBeDefined();
  expect(service.count('Order/PayOrders')).toBe(0);
});

test('the pay button does nothing while the server is asked for the money, nor while the desk closes', async () => {
  const payment = desk.open({ type: 1 });
  delayNext('Pay/QueryPayState');
  desk.appEnd = 'cancelled';
  void payment.pay(desk.choose(payment, { way: PayType.alipay }));
  await wait(1000);
  expect(payment.step).toBe('checking');
  void payment.pay(desk.choose(payment));
  await wait();
  payment.cancelPayClick();
  void payment.pay(desk.choose(payment));
  await wait();
  expect(service.count('Order/PayOrders')).toBe(0);
});

test('a form stays as it is until its order exists, which it would make again', async () => {
  const close = openForm();
  const from = { type: 1, receiverId: await friend(), opener: 'form' } as const;
  desk.open(from).leave();
  const refused = desk.open(from);
  service.before('Order/CreateOrdersNew', () => answer(300201, 'changed'));
  void refused.pay(desk.choose(refused));
  await wait();
  service.before('Order/CreateOrdersNew', undefined);
  expect([log, close.mock.calls]).toEqual([expect.arrayContaining(['“changed”']), []]);

  const payment = desk.open(from);
  await payInApp(payment, 'cancelled');
  void payment.continuePayClick();
  await wait();
  expect(close).not.toHaveBeenCalled();
  payment.leave();
  expect(close).toHaveBeenCalledTimes(1);
});

test('the question whether it was paid answers itself once the money has come', async () => {
  const payment = desk.open({ type: 1 });
  desk.appEnd = 'minute';
  void payment.pay(desk.choose(payment, { way: PayType.alipay }));
  await wait(45_000);
  expect(payment.step).toBe('late');
  await wait(30_000);
  expect(payment.shown.success).toBeDefined();
});

test.each<[string, (payment: Payment) => unknown]>([['“I have paid”', (payment) => payment.completedPayClick()]])(
  'money that arrives while the answer to %s is on its way is a success, and nothing else',
  async (_button, tap) => {
    const payment = desk.open({ type: 1 });
    await payInApp(payment, 'cancelled');
    for (const path of ['Order/QueryWaitSendOfferOrders', 'Order/GetOrderState']) service.before(path, later(2000));
    void tap(payment);
    desk.arrive();
    for (let passed = 0; passed < 10; passed++) {
      await wait(500);
      expect(['checking', 'paid']).toContain(payment.step);
    }
    expect(payment.shown.success).toEqual({ paid: 1, buyerSends: 1, sellerSends: 0 });
  },
);

const inApp = { OrderId: 'P9', ActionParam: 'http://service.local/play/pay?payment=0' };
test.each<[string, PayType, () => unknown]>([
  ['the request is refused', PayType.balance, () => late().then(() => answer(500, 'busy'))],
  ['the request is lost', PayType.balance, () => late().then(() => void (service.isLost = true))],
  ['no payment app opens', PayType.alipay, () => late().then(() => answer(0, '', { OrderId: 'P9' }))],
  ['the payment app would open', PayType.alipay, () => late().then(() => answer(0, '', inApp))],
  [
    'the payment app fails',
    PayType.alipay,
    () => {
      jest.spyOn(console, 'warn').mockImplementationOnce(() => undefined);
      jest.mocked(aliPay).mockImplementationOnce(() => late().then(() => Promise.reject(new Error('no app'))));
      return answer(0, '', inApp);
    },
  ],
])(
  'money that comes while its user pays again is a success, and nothing else, when %s',
  async (_when, way, respond) => {
    const payment = desk.open({ type: 1 });
    await payInApp(payment, 'cancelled');
    void payment.continuePayClick();
    await wait(100);
    service.before('Order/PayOrders', respond as () => Promise<undefined>);
    void payment.pay(desk.choose(payment, { way }));
    await wait(1000);
    desk.arrive();
    await wait(15_000);
    const { shown } = payment;
    expect(shown.success).toBeDefined();
    log.length = 0;
    await wait(8000);
    expect([payment.shown, log]).toEqual([shown, []]);
    payment.sureClick();
    expect(desk.told).toEqual(['paid']);
  },
);

test('whoever leaves while the offers of a paid order are looked up reads that it is paid', async () => {
  service.before('Order/QueryWaitSendOfferOrders', () => new Promise((resolve) => setTimeout(resolve, 2000)));
  const payment = desk.open({ type: 1 });
  void payment.pay(desk.choose(payment));
  await wait(1000);
  payment.leave();
  await wait();
  expect(log.filter((said) => said.startsWith('“'))).toEqual([expect.stringContaining('支付成功')]);
});

test.each<[string, (payment: Payment) => unknown]>([
  ['at the desk', () => undefined],
  ['after its user had left the desk', (payment) => payment.leave()],
])(
  'what was paid %s isn’t told to somebody else who signs in while its offers are looked up',
  async (_where, leave) => {
    service.before('Order/QueryWaitSendOfferOrders', later(2000));
    const payment = desk.open({ type: 1 });
    void payment.pay(desk.choose(payment));
    await wait(1000);
    leave(payment);
    log.length = 0;
    signInAnother();
    await wait();
    expect(log.filter((said) => said.startsWith('“'))).toEqual([]);
  },
);

test('without a number to ask by, the payment app’s word counts', async () => {
  service.before('IntegrityPay/IntegrityRevokePay', () =>
    answer(0, '', { ActionParam: 'http://service.local/play/pay?payment=0' }),
  );
  for (const [appEnd, end] of [
    ['never', 'paid'],
    ['silent', 'pending'],
  ] as const) {
    const payment = desk.open({ type: 208, goodsNums: [] });
    await payInApp(payment, appEnd);
    if (payment.step === 'pending') payment.laterClick();
    expect(desk.told).toEqual([end]);
    desk.reset();
  }
});

test('money that has come after the desk had closed is found by the next one', async () => {
  const first = desk.open({ type: 1 });
  await payInApp(first, 'cancelled');
  first.cancelPayClick();
  desk.arrive();
  log.length = 0;
  const second = desk.open({ type: 1, orderIds: first.orderIds, goodsNums: [] });
  void second.pay(desk.choose(second));
  await wait();
  expect(log).toEqual(expect.arrayContaining(['close "desk"', '“支付成功，点此在「购买订单」查看”']));
  expect(service.count('Order/PayOrders')).toBe(0);
});

test.each([
  ['the balance', {}],
  ['a voucher', { way: PayType.alipay, due: '0.00' }],
])('a payment by %s whose page was loaded again is said to be open', async (_by, chosen) => {
  // Browsers end the request before they load the page again.
  service.before('Rent/Relet', () => {
    throw new TypeError('Failed to fetch');
  });
  const payment = desk.open(lease);
  void payment.pay(desk.choose(payment, chosen));
  await wait(100);
  log.length = 0;
  startAgain();
  await wait(60_000);
  expect(log).toEqual(['“没有收到支付结果，款项可能已经支付，点此在「租赁订单」查看”']);
});

/** Something that can be paid as often as one likes. */
const lease = { type: 4 as const, orderIds: ['L1'], goodsNums: [] };
const renewable = (most = 9) => {
  let count = 0;
  const paid = () => void (++count > most && refuse(300201, ['已支付', 'Paid already']));
  service.before('Rent/Relet', ({ sent }) => {
    const visit = { world: service.world, user, language: '2', origin: 'http://service.local', headers: {} };
    return reply(pay(sent as PaymentFields, { amount: 1000, paid }, visit));
  });
};
const renewals = () => service.count('Rent/Relet');

test.each([
  ['counts, too', 2, '“支付成功，点此在「租赁订单」查看”'],
  ['goes back', 1, expect.stringContaining('款项将退还给您')],
])(
  'while money may still come, nobody pays again without a question; then the late money %s',
  async (_what, most, said) => {
    renewable(most);
    const first = desk.open(lease);
    desk.appEnd = 'minute';
    void first.pay(desk.choose(first, { way: PayType.alipay }));
    await wait(1000);
    first.laterClick();
    log.length = 0;
    await wait(45_000);
    expect(log).toEqual([]);

    const next = desk.open(lease);
    void next.pay(desk.choose(next));
    await wait(100);
    expect([renewals(), next.step]).toEqual([1, 'earlier']);
    log.length = 0;
    void next.payAnyway();
    await wait(100);
    expect(renewals()).toBe(2);
    expect(log).toEqual(['“续租成功”', 'close "desk"']);

    // The first money comes all the same, and its user hears of it. A desk where they pay once more stays.
    const third = desk.open(lease);
    await payInApp(third, 'open');
    void third.payAnyway();
    await wait(100);
    log.length = 0;
    await wait(30_000);
    expect([log, third.step]).toEqual([[said], 'inApp']);
  },
);

test.each<[string, Partial<Choice>, () => unknown]>([
  ['is refused', {}, () => answer(500, 'busy')],
  ['is cancelled in the payment app', { way: PayType.alipay }, renewable],
])(
  'whoever pays again without knowing of the first time is asked once more when that %s',
  async (_what, by, respond) => {
    const pay = async (chosen = {}) => {
      const payment = desk.open(lease);
      void payment.pay(desk.choose(payment, chosen));
      await wait(100);
      return payment;
    };
    renewable();
    service.loseAnswer('Rent/Relet');
    (await pay()).laterClick();
    await wait(60_000);

    desk.appEnd = 'cancelled';
    const again = await pay(by);
    service.before('Rent/Relet', respond as () => undefined);
    void again.payAnyway();
    await wait(100);
    again.leave();
    renewable();
    const last = await pay();
    expect(last.step).toBe('earlier');

    // What is paid leaves nothing to ask about the next renewal.
    void last.payAnyway();
    await wait(1000);
    await pay();
    expect(desk.told.slice(-2)).toEqual(['paid', 'paid']);
  },
);

test.each<[string, typeof desk.appEnd, () => unknown]>([
  [
    'its money has come',
    'silent',
    () => {
      desk.arrive();
      // The first answer is slow: meanwhile another question finds the money.
      void checkPayment(findPayments(lease, 'late')[0]!);
    },
  ],
  ['somebody else has signed in', 'cancelled', signInAnother],
])(
  'nothing is paid again when %s while the server is asked about the earlier payment',
  async (_what, appEnd, happens) => {
    renewable();
    const first = desk.open(lease);
    await payInApp(first, appEnd);
    service.before('Pay/QueryPayState', () => reply({ State: '等待支付' }));
    await wait(40_000);
    first.leave();
    const next = desk.open(lease);
    delayNext('Pay/QueryPayState');
    void next.pay(desk.choose(next));
    happens();
    await wait();
    expect(renewals()).toBe(1);
    expect(findPayments(lease, 'pending')).toEqual([]);
  },
);

test('what was being paid when another account came into use may be paid, and isn’t forgotten', async () => {
  service.before('Rent/Relet', later(4000));
  const payment = desk.open(lease);
  const own = { TokenKey: stored.get('TokenKey'), USERINFO: stored.get('USERINFO') };
  void payment.pay(desk.choose(payment));
  await wait(1000);
  signInAnother();
  await wait();
  stored.change(own);
  expect(isBeingPaid(lease)).toBe(true);
});

test('money that comes while the user is in another app or browser tab is told once they are back', async () => {
  renewable();
  const payment = desk.open(lease);
  desk.appEnd = 'silent';
  void payment.pay(desk.choose(payment, { way: PayType.alipay }));
  await wait(1000);
  payment.laterClick();
  log.length = 0;
  const listened = jest.spyOn(AppState, 'addEventListener');
  const { currentState } = AppState;
  AppState.currentState = 'background';
  await wait(20_000);
  expect(log).toEqual([]);
  AppState.currentState = currentState;
  listened.mock.lastCall![1]('active');
  expect(log).toEqual(['“支付成功，点此在「租赁订单」查看”']);

  // It opens above the form that is being filled in.
  desk.tapToast();
  expect(log.at(-1)).toBe('push ["/OrderRentDetail",{"orderId":"L1","roleType":1,"orderType":5}]');
});

test('a recharge that arrives late isn’t taken for the purchase that it was for', async () => {
  const recharge = desk.open({ type: 0, money: '10.00', goodsNums: [] });
  desk.appEnd = 'silent';
  void recharge.pay(desk.choose(recharge, { way: PayType.alipay }));
  await wait(1000);
  recharge.laterClick();
  log.length = 0;
  await wait(20_000);
  expect(log).toEqual(['“充值已到账”']);
});

test.each<[string, string, Parameters<typeof desk.open>[0], Parameters<typeof desk.open>[0]]>([
  ['a renewal', 'the rent', { ...lease, type: 2 }, lease],
  ['the rest of a pre-sale', 'its deposit', { type: 7, orderIds: ['O1'] }, { type: 7, orderIds: ['O1'], isRest: true }],
])('%s isn’t taken for %s, whose response was lost', async (_what, _before, price, further) => {
  const paths = ['Rent/PayOrders', 'Rent/Relet', 'ReSellGoods/PayPreOrders'];
  const lose = () => {
    throw new TypeError('Failed to fetch');
  };
  paths.forEach((path) => service.before(path, lose));
  const first = desk.open(price);
  void first.pay(desk.choose(first));
  await wait(100);
  first.laterClick();
  await wait(60_000);
  paths.forEach((path) => service.before(path, () => answer(0, '', { OrderNum: 'O1' })));
  const next = desk.open(further);
  void next.pay(desk.choose(next));
  await wait(100);
  paths.forEach((path) => service.before(path, undefined));
  expect(desk.told).toEqual(['pending', 'paid']);
});

test('the yuan that proves an identity is no recharge: it is told by its name, also after a restart, and blocks none', async () => {
  const { world } = service;
  const visit = { world, user, language: '2', origin: 'http://service.local', headers: {}, path: '', sent: {} };
  const authInfo = preparePayment(visit, { amount: 100, paid: () => undefined });
  const payment = desk.open({ type: 0, money: '1.00', authInfo, goodsNums: [] });
  desk.appEnd = 'open';
  void payment.pay(desk.choose(payment, { way: PayType.alipay }));
  await wait(100);
  expect([isBeingPaid({ type: 0 }), isBeingPaid(payment.params)]).toEqual([false, true]);
  log.length = 0;
  startAgain();
  desk.arrive();
  await wait();
  expect(log).toEqual(['“支付成功，点此在「账号与安全」查看”']);
});

test('what another browser tab has paid isn’t paid here, and the user reads where it is', async () => {
  renewable();
  const [there, here] = [desk.open(lease), desk.open(lease)];
  void there.pay(desk.choose(there));
  await wait();
  log.length = 0;
  void here.pay(desk.choose(here));
  await wait();
  expect([log, renewals()]).toEqual([['close "desk"', '“支付成功，点此在「租赁订单」查看”'], 1]);
});

test('money that was on its way when the system ended the app isn’t taken twice', async () => {
  renewable();
  desk.appEnd = 'open';
  const first = desk.open(lease);
  void first.pay(desk.choose(first, { way: PayType.alipay }));
  await wait(100);
  startAgain();

  const next = desk.open(lease);
  void next.pay(desk.choose(next));
  await wait(100);
  expect(log.at(-1)).toBe('“该笔付款正在处理中，请稍后查看结果”');
  await wait(40_000);
  expect(isBeingPaid(lease)).toBe(false);
  desk.arrive();
  void next.pay(desk.choose(next));
  await wait();
  expect(log.slice(-2)).toEqual(['close "desk"', '“支付成功，点此在「租赁订单」查看”']);
  expect(renewals()).toBe(1);

  // Nor from a sheet that was open already.
  const [silent, sheet] = [desk.open(lease), desk.open(lease)];
  void silent.pay(desk.choose(silent, { way: PayType.alipay }));
  await wait(100);
  startAgain();
  desk.arrive();
  await wait();
  void sheet.pay(desk.choose(sheet));
  await wait(100);
  expect([renewals(), sheet.isClosed]).toEqual([2, true]);

  // What has ended doesn't come back.
  startAgain();
  expect(isBeingPaid(lease)).toBe(false);
});

test('a purchase whose money comes after the app was closed is told, and its Steam offer goes out', async () => {
  desk.appEnd = 'open';
  const payment = desk.open({ type: 1 });
  void payment.pay(desk.choose(payment, { way: PayType.alipay }));
  await wait(100);
  log.length = 0;
  startAgain();
  desk.arrive();
  await wait();
  expect(log[0]).toMatch(/^needSendOfferNoti.*"needBuyerSend"/);
  expect(log).toContain('“支付成功，点此在「购买订单」查看”');
  expect(service.seen).toContainEqual(
    expect.objectContaining({ path: 'Order/SendOffer', sent: { OrderId: payment.orderIds[0] } }),
  );
});

test('the failure of an earlier payment says nothing about the next one', async () => {
  const first = desk.open({ type: 1 });
  await payInApp(first, 'cancelled');
  first.cancelPayClick();
  cancelOrder(service.world, ordersOf(service.world).get(first.orderIds[0]!)!);
  desk.arrive();
  log.length = 0;
  const second = desk.open({ type: 1, goodsNums: first.params.goodsNums });
  void second.pay(desk.choose(second));
  await wait();
  expect(second.shown.success).toBeDefined();
  expect(log.join()).not.toContain('支付失败');
});

test('an order that has run out has failed, and its page still opens', async () => {
  const payment = desk.open({ type: 1 });
  await payInApp(payment, 'cancelled');
  const [orderId] = payment.orderIds;
  cancelOrder(service.world, ordersOf(service.world).get(orderId!)!);
  void payment.completedPayClick();
  await wait();
  expect([payment.step, isBeingPaid(payment.params)]).toEqual(['failed', false]);
  log.length = 0;
  payment.goToDetailClick();
  expect(log).toEqual(['close "desk"', `push ["/OrderBuyDetail",{"orderId":"${orderId}","roleType":0,"orderType":1}]`]);
});

test('visits to the payment app end one by one: the next payment goes on, and what is paid stays so', async () => {
  const payment = desk.open({ type: 1 });
  await payInApp(payment, 'cancelled');
  void payment.continuePayClick();
  await wait(100);
  await payInApp(payment, 'cancelled');
  void payment.continuePayClick();
  await wait(100);
  const [first] = findPayments(payment.params, 'unpaid').map((key) => stored.get(key)!.payOrderId);
  service.before('Pay/QueryPayState', ({ sent }) =>
    (sent as { payOrderId: string }).payOrderId === first ? reply({ State: '支付失败' }) : undefined,
  );
  void payment.pay(desk.choose(payment));
  await wait();
  const { shown } = payment;
  expect(shown.success).toBeDefined();
  service.before('Pay/QueryPayState', () => reply({ State: '支付成功' }));
  await wait(60_000);
  expect([payment.shown, desk.told]).toEqual([shown, []]);
  expect(log.at(-1)).toBe('“支付成功，点此在「购买订单」查看”');
});

test('an offer for a listing doesn’t buy it', async () => {
  const money = toMoney((desk.listing().price * 0.9) / 100);
  const [offer, purchase] = [desk.open({ type: 3, money }), desk.open({ type: 1 })];
  await payInApp(offer, 'cancelled');
  offer.cancelPayClick();
  desk.arrive();
  await payInApp(purchase, 'cancelled');
  // Who buys the same all the same reads that it is paid.
  expect([purchase.isClosed, log.at(-1)]).toEqual([true, expect.stringMatching('支付成功，点此在「还价')]);
  const next = desk.open({ type: 1 });
  await payInApp(next, 'cancelled');
  expect(next.orderIds).toHaveLength(1);
});

test('an offer that may be paid isn’t forgotten over a purchase of the same listing', async () => {
  const [offer, purchase, next] = [desk.open({ type: 3 }), desk.open({ type: 1 }), desk.open({ type: 3 })];
  service.before('CounterOfferApplication/CreateCounterOfferAndPay', () => {
    throw new TypeError('Network request failed');
  });
  void offer.pay(desk.choose(offer));
  await wait(40_000);
  await payInApp(purchase, 'cancelled');
  // The question leads to where the offer would be.
  expect([purchase.step, purchase.earlier?.place.title]).toEqual(['earlier', 'mine_huanjia']);
  void purchase.payAnyway();
  await wait();
  expect(purchase.step).toBe('unpaid');
  void next.pay(desk.choose(next));
  await wait();
  expect(next.step).toBe('earlier');
});

test('a visit to the payment app that nobody waits for any more says nothing about the next payment', async () => {
  renewable();
  let comeBack = () => undefined as void;
  jest
    .mocked(aliPay)
    .mockImplementationOnce(
      () => new Promise((resolve) => (comeBack = () => resolve({ resultStatus: '6001', memo: '' }))),
    );
  const first = desk.open(lease);
  await payInApp(first, 'open');
  first.leave();
  await wait(40_000);
  const next = desk.open(lease);
  next.ignoresEarlier = true;
  service.before('Rent/Relet', later(4000));
  void next.pay(desk.choose(next));
  await wait(1000);
  log.length = 0;
  comeBack();
  await wait(1000);
  expect([next.step, isBeingPaid(lease), log]).toEqual(['sending', true, []]);
});

test.each([
  ['“got it”', 'laterClick'],
  ['the browser’s back button', 'unmount'],
] as const)('after %s, the end of a payment is told once, to its form and to no other', async (_way, leave) => {
  const told: string[] = [];
  for (const key of ['first', 'next']) renderIn(key, () => usePaymentEnd(({ end }) => void told.push(`${key} ${end}`)));
  renewable();
  const payment = desk.open({ ...lease, opener: 'first' });
  desk.appEnd = 'minute';
  void payment.pay(desk.choose(payment, { way: PayType.alipay }));
  await wait(1000);
  payment[leave]();
  await wait(70_000);
  expect(told).toEqual(['first pending', 'first paid']);
});

test('money that arrives late is a success, one failed question is no failure', async () => {
  let fails = true;
  service.before('Pay/QueryPayState', () => {
    if (!fails) return undefined;
    fails = false;
    throw new TypeError('Network request failed');
  });
  service.before('SJReplace/CreateSJ', ({ sent }) => {
    const visit = { world: service.world, user, language: '2', origin: 'http://service.local', headers: {} };
    return reply(pay(sent as PaymentFields, { amount: 1000, paid: () => undefined }, visit));
  });
  const payment = desk.open({ type: 205 });
  await payInApp(payment, 'late');
  expect(log).toContain('“支付成功”');
});

test('a refusal can be tried again; what is sold closes the desk', async () => {
  const payment = desk.open({ type: 1 });
  service.before('Order/CreateOrdersNew', () => answer(500, 'busy'));
  void payment.pay(desk.choose(payment));
  await wait(100);
  expect(payment.step).toBe('sheet');
  expect(log).toEqual(['“busy”']);

  // On a slow line, too: until the orders are there, nobody says that it may be paid.
  log.length = 0;
  service.before('Order/CreateOrdersNew', () => answer(300201, 'sold'));
  service.before('Order/GetMyOrdersList', () => new Promise<void>((resolve) => setTimeout(resolve, 9000)));
  void payment.pay(desk.choose(payment));
  await wait(8900);
  expect(payment.step).toBe('sending');
  await wait(200);
  service.before('Order/GetMyOrdersList', undefined);
  expect(log).toEqual(['“sold”', 'close "desk"', `RemoveSellGoods ["${payment.params.goodsNums![0]}"]`]);

  // Of several, the others may still be there.
  log.length = 0;
  const several = desk.open({ type: 1, goodsNums: [...payment.params.goodsNums!, 'another'] });
  void several.pay(desk.choose(several));
  await wait(100);
  expect(log).toEqual(['“sold”', 'close "desk"']);
});

test('what has come to cost more than the desk shows isn’t paid', async () => {
  const reload = jest.spyOn(reloading, 'reload');
  const payment = desk.open({ type: 5, orderIds: ['7'], money: '5.00', askDue: async () => 8 });
  void payment.pay(desk.choose(payment));
  await wait(100);
  expect(service.count('Rent/Buyout')).toBe(0);
  // The page below shows the new sum.
  expect(reload).toHaveBeenCalledTimes(1);
  expect(log).toEqual(['“应付金额已变动，请重新确认”', 'close "desk"']);
});

test('whoever stops waiting while the desk asks for the present sum hasn’t paid, nor do they later', async () => {
  const payment = desk.open({ type: 5, orderIds: ['7'], money: '5.00', askDue: () => late().then(() => 5) });
  void payment.pay(desk.choose(payment));
  await wait(16_000);
  payment.leave();
  expect(isBeingPaid(payment.params)).toBe(false);
  await wait();
  expect(service.count('Rent/Buyout')).toBe(0);
  expect(log).toEqual(['“没有收到回应，尚未付款。再次支付前，请先在「租赁订单」查看”', 'close "desk"']);
});

test.each<[string, (payment: Payment) => unknown]>([
  ['somebody else signs in', signInAnother],
  [
    'the money of an earlier payment comes',
    ({ params }) => (desk.arrive(), checkPayment(findPayments(params, 'unpaid')[0]!)),
  ],
])(
  'nothing is sent, nor called on its way, when %s while the desk asks for the present sum',
  async (_what, happens) => {
    const payment = desk.open({ type: 1, askDue: () => callApi(getBalance).then(() => payment.params.money) });
    await payInApp(payment, 'cancelled');
    void payment.continuePayClick();
    await wait(100);
    delayNext('UserFundManage/GetTotalMoney');
    const own = { TokenKey: stored.get('TokenKey'), USERINFO: stored.get('USERINFO') };
    void payment.pay(desk.choose(payment));
    await wait(1000);
    void happens(payment);
    await wait();
    stored.change(own);
    expect([service.count('Order/PayOrders'), isBeingPaid(payment.params)]).toEqual([0, false]);
  },
);

test('whoever has left reads why their order wasn’t paid, too', async () => {
  service.before('Rent/Relet', () => later(1000)().then(() => answer(300201, 'ended')));
  const payment = desk.open({ ...lease, isFromOrder: true });
  void payment.pay(desk.choose(payment));
  await wait(100);
  payment.leave();
  log.length = 0;
  await wait();
  expect(log).toEqual(['“ended”']);
});

test('a sum that the server names with more decimals than the desk shows is paid', async () => {
  const payment = desk.open({ type: 5, orderIds: ['7'], money: '5.00', askDue: async () => 5.000000000000001 });
  void payment.pay(desk.choose(payment));
  await wait(100);
  expect(service.count('Rent/Buyout')).toBe(1);
});

test('a purchase that the browser has sent twice is a success, though the second is refused as sold', async () => {
  const payment = desk.open({ type: 1 });
  service.before('Order/CreateOrdersNew', async ({ token, sent }) => {
    service.before('Order/CreateOrdersNew', undefined);
    const headers = { Authorization: `Bearer ${token}` };
    await fetch('/Api/Order/CreateOrdersNew', { method: 'POST', headers, body: JSON.stringify(sent) });
  });
  void payment.pay(desk.choose(payment));
  await wait();
  expect(payment.shown.success).toEqual({ paid: 1, buyerSends: 1, sellerSends: 0 });
});

test('a purchase whose response was lost is found among the orders', async () => {
  const payment = desk.open({ type: 1 });
  service.before('Order/CreateOrdersNew', async ({ token, sent }) => {
    service.before('Order/CreateOrdersNew', undefined);
    const headers = { Authorization: `Bearer ${token}` };
    await fetch('/Api/Order/CreateOrdersNew', { method: 'POST', headers, body: JSON.stringify(sent) });
    throw new TypeError('Network request failed');
  });
  void payment.pay(desk.choose(payment));
  await wait();
  expect(payment.shown.success).toBeDefined();
  expect(service.count('Order/CreateOrdersNew')).toBe(2);
});

test('a buyer of several whose response was lost reads how many offers the sellers send', async () => {
  const onSale = [...service.world.listings.values()].filter(
    ({ trade, state, price, seller }) => trade === 'sale' && state === 'live' && price < 5000 && seller !== user,
  );
  const listings = [true, false].map((by) => onSale.find(({ seller }) => seller.delivery.automatic === by)!);
  const goodsList = listings.map(({ num, price }) => ({ GoodsNum: num, Price: price / 100, TradeType: 1 }));
  const payment = desk.open({ type: 1, goodsList, goodsNums: listings.map(({ num }) => num) });
  service.loseAnswer('Order/BatchCreateOrders');
  void payment.pay(desk.choose(payment));
  await wait();
  expect(payment.shown.success).toEqual({ paid: 2, buyerSends: 1, sellerSends: 1 });
});

test('an order that the server calls unpaid isn’t called paid, though a voucher was to cover it', async () => {
  const payment = desk.open({ type: 1 });
  service.before('Order/CreateOrdersNew', async ({ token, sent }) => {
    service.before('Order/CreateOrdersNew', undefined);
    const headers = { Authorization: `Bearer ${token}` };
    await fetch('/Api/Order/CreateOrdersNew', { method: 'POST', headers, body: JSON.stringify(sent) });
    throw new TypeError('Network request failed');
  });
  void payment.pay(desk.choose(payment, { way: PayType.alipay, due: '0.00' }));
  await wait();
  expect([payment.orderIds.length, desk.told]).toEqual([1, ['unpaid']]);

  // Nor does its existence hide why it can't be paid.
  service.before('Order/PayOrders', () => answer(300201, 'expired'));
  const next = desk.open({ type: 1, orderIds: payment.orderIds });
  void next.pay(desk.choose(next));
  await wait();
  expect(log).toContain('“expired”');
});

test.each([
  ['the balance', {}],
  ['a voucher', { way: PayType.alipay, due: '0.00' }],
])('a gift paid by %s that only its order confirms later can’t be bought again', async (_by, chosen) => {
  const close = openForm();
  const payment = desk.open({ type: 1, receiverId: await friend(), opener: 'form' });
  service.before('Order/CreateOrdersNew', async ({ token, sent }) => {
    service.before('Order/CreateOrdersNew', undefined);
    const headers = { Authorization: `Bearer ${token}` };
    // The service knows no such voucher.
    const body = JSON.stringify({ ...(sent as object), PayType: PayType.balance });
    await fetch('/Api/Order/CreateOrdersNew', { method: 'POST', headers, body });
    service.isLost = true;
    throw new TypeError('Network request failed');
  });
  void payment.pay(desk.choose(payment, chosen));
  await wait();
  expect(payment.step).toBe('pending');
  service.isLost = false;
  await wait();
  expect(close).toHaveBeenCalled();
  expect(log).toContain(`RemoveSellGoods ${JSON.stringify(payment.params.goodsNums)}`);
});

const supplied = { GoodsIds: [], UnitPrice: 1, IsThirdGood: false, Bond: 1, SumBond: 1 };
test.each([
  ['purchase request', { type: 10, body: { ...supplied, PurchaseId: 'gone' } } as const, 'SupplyRefused "gone"'],
  ['lease', { type: 15 as const, goodsNums: ['gone'] }, 'RemoveTransferGoods ["gone"]'],
])('what offers a %s that somebody else was faster with doesn’t stay', async (_what, opened, last) => {
  const payment = desk.open({ goodsNums: [], ...opened });
  void payment.pay(desk.choose(payment));
  await wait(100);
  expect(log).toContain(last);
});

test('a request without an answer may have paid: it isn’t sent again, and says where to look', async () => {
  const payment = desk.open({ type: 1 });
  service.before('Order/CreateOrdersNew', () => {
    throw new TypeError('Network request failed');
  });
  void payment.pay(desk.choose(payment));
  await wait(100);
  expect(payment.step).toBe('pending');
  void payment.pay(desk.choose(payment));
  payment.laterClick();
  expect(isBeingPaid(payment.params)).toBe(true);
  // The server has no order of it. It is asked soon, and then seldom: otherwise it wants a captcha.
  await wait(2000);
  expect(isBeingPaid(payment.params)).toBe(false);
  await wait(58_000);
  expect(service.count('Order/GetMyOrdersList')).toBeLessThanOrEqual(24);
  expect(service.count('Order/CreateOrdersNew')).toBe(1);
  expect(log).toEqual(expect.arrayContaining(['close "desk"', 'RefreshSKUSellList']));
});

test.each<[string, Parameters<typeof desk.open>[0], string, string]>([
  ['cases', { type: 17 }, 'OpenBox/CreateBoxOrders', '/BoxOrder'],
  ['an offer', { type: 3 }, 'CounterOfferApplication/CreateCounterOfferAndPay', '/OrderCounterOfferListController'],
  ['a renewal', lease, 'Rent/Relet', '/OrderRentDetail'],
])('%s without an answer can be looked up', async (_what, opened, path, page) => {
  service.before(path, () => {
    throw new TypeError('Network request failed');
  });
  const payment = desk.open(opened);
  void payment.pay(desk.choose(payment));
  await wait(100);
  service.before(path, undefined);
  expect(payment.step).toBe('pending');
  payment.lookClick();
  expect(log.at(-1)).toContain(page);
});

test('whoever leaves while the request is under way reads that it may have paid; its loss is told to the screen below', async () => {
  service.before('Order/CreateOrdersNew', async () => {
    await later(4000)();
    throw new TypeError('Network request failed');
  });
  const payment = desk.open({ type: 1 });
  void payment.pay(desk.choose(payment));
  await wait(1000);
  payment.leave();
  expect([log[0], desk.told]).toEqual(['“付款结果尚未确认，请稍后在「购买订单」查看，请勿重复支付”', []]);
  await wait();
  expect(desk.told).toEqual(['pending']);
});

test.each<[CashDeskType, string, object]>([
  [1, 'Order/CreateOrdersNew', { ActionParam: '' }],
  [301, 'OrderV2/CreateOrdersV2', { OrderNums: null, OrderId: 'P1', ActionParam: 'pay' }],
  [201, 'Furnace/FurnacePayHandle', {}],
])('type %i without the numbers of what was created counts as unanswered', async (type, path, response) => {
  service.before(path, () => answer(0, '', response));
  const payment = desk.open({ type });
  void payment.pay(desk.choose(payment));
  await wait(100);
  service.before(path, undefined);
  expect(payment.step).toBe('pending');
});

test.each([undefined, '', []])('an order that exists is paid, though the response names it %j', async (OrderNum) => {
  service.before('ReSellGoods/PayPreOrders', () => answer(0, '', { OrderNum }));
  const payment = desk.open({ type: 7, orderIds: ['O1'] });
  void payment.pay(desk.choose(payment));
  await wait(100);
  service.before('ReSellGoods/PayPreOrders', undefined);
  expect([payment.orderIds, desk.told]).toEqual([['O1'], ['paid']]);
});

test('while a request is under way, nothing else pays for the same listing', async () => {
  let goOn = () => undefined as void;
  service.before('Order/CreateOrdersNew', () => new Promise<void>((resolve) => (goOn = resolve)));
  const first = desk.open({ type: 1 });
  void first.pay(desk.choose(first));
  await wait(100);
  first.leave();
  const second = desk.open({ type: 3 });
  void second.pay(desk.choose(second));
  await wait(100);
  expect(second.step).toBe('sheet');
  expect(log).toContain('“该笔付款正在处理中，请稍后查看结果”');
  expect(service.count('CounterOfferApplication/CreateCounterOfferAndPay')).toBe(0);

  goOn();
  await wait();
  const third = desk.open({ type: 3 });
  void third.pay(desk.choose(third));
  await wait(100);
  expect(service.count('CounterOfferApplication/CreateCounterOfferAndPay')).toBe(1);
});

test('whoever leaves before the payment app opens isn’t sent there, but hears of the order', async () => {
  const payment = desk.open({ type: 1 });
  let goOn = () => undefined as void;
  service.before('Order/CreateOrdersNew', () => new Promise<void>((resolve) => (goOn = resolve)));
  void payment.pay(desk.choose(payment, { way: PayType.alipay }));
  await wait(100);
  payment.leave();
  expect(log).toEqual(['“没有收到回应，尚未付款。再次支付前，请先在「购买订单」查看”', 'close "desk"']);
  // Nothing can have been paid: it can be bought again at once.
  expect(isBeingPaid(payment.params)).toBe(false);
  desk.appEnd = 'paid';
  goOn();
  await wait();
  expect(log.at(-1)).toBe('“支付尚未完成，可在「购买订单」查看”');
});

test('whoever stops waiting for the payment app reads once that nothing is paid, also when the response is lost', async () => {
  service.before('Rent/Relet', async () => {
    await new Promise((resolve) => setTimeout(resolve, 20_000));
    throw new TypeError('Failed to fetch');
  });
  const payment = desk.open(lease);
  void payment.pay(desk.choose(payment, { way: PayType.alipay }));
  await wait(16_000);
  payment.leave();
  await wait(30_000);
  expect(log.filter((text) => text.includes('尚未付款'))).toHaveLength(1);
  expect(desk.told).toEqual(['unpaid']);
  expect(isBeingPaid(lease)).toBe(false);
});

test.each([
  ['items that are supplied to several requests', 'Purchase/OneToManySupply', { type: 18 } as const, {}],
  [
    'an offer that a voucher pays for',
    'CounterOfferApplication/CreateCounterOfferAndPay',
    { type: 3 } as const,
    { due: '0.00' },
  ],
])('%s may be on their way without the payment app', async (_what, path, opened, chosen) => {
  service.before(path, () => {
    throw new TypeError('Network request failed');
  });
  const payment = desk.open(opened);
  void payment.pay(desk.choose(payment, { way: PayType.alipay, ...chosen }));
  await wait(100);
  payment.laterClick();
  expect(desk.told).toEqual(['pending']);
});

test.each([
  ['an empty list', []],
  ['no list', null],
])(
  'who has to accept the seller’s offer is told so, and only a buyer that there are twelve hours: %s',
  async (_, none) => {
    service.before('Order/QueryWaitSendOfferOrders', () => reply(none));
    service.before('Rent/PayOrders', () => reply({}));
    const ends = [];
    for (const opened of [{ type: 1 as const }, { type: 2 as const, orderIds: ['L1'] }]) {
      const payment = desk.open(opened);
      void payment.pay(desk.choose(payment));
      await wait();
      ends.push(log.at(-2));
    }
    expect(ends).toEqual(['“支付成功，对方将发送报价，须在12小时内接受”', '“支付成功，对方将发送报价，请及时接受”']);
  },
);

test('what is paid is said to be, though the question about its offers hangs', async () => {
  service.before('Order/QueryWaitSendOfferOrders', () => new Promise(() => undefined));
  const payment = desk.open({ type: 1 });
  void payment.pay(desk.choose(payment));
  await wait(4000);
  expect(log.slice(-2)).toEqual(['“支付成功”', 'close "desk"']);
});

test.each([
  [1, 'sent'],
  [9, 'unsent'],
])('when the orders to send fail to load %i times, the buyer’s offer is %s', async (failures, end) => {
  let left = failures;
  service.before('Order/QueryWaitSendOfferOrders', () => (left-- > 0 ? answer(500, 'busy') : undefined));
  const payment = desk.open({ type: 1 });
  void payment.pay(desk.choose(payment));
  await wait();
  const { orderIds } = payment;
  const sent = service.seen.filter(({ path }) => path === 'Order/SendOffer').map((each) => each.sent);
  expect(sent.some((each) => (each as { OrderId: string }).OrderId === orderIds[0])).toBe(end === 'sent');
  expect(log).toContainEqual(expect.stringMatching(/^needSendOfferNoti.*"needBuyerSend"/));
  expect(log).toContainEqual(
    expect.stringMatching(end === 'sent' ? /^offerResult.*"unsent":\[\]/ : /^offerResult.*"unsent":\["/),
  );
});

test('a payment goes on when its screen is taken away', async () => {
  delayNext('Order/CreateOrdersNew');
  const payment = desk.open({ type: 1 });
  void payment.pay(desk.choose(payment));
  await wait(100);
  payment.unmount();
  await wait();
  expect(log).toEqual(
    expect.arrayContaining([expect.stringMatching(/^needSendOfferNoti/), expect.stringMatching('支付成功')]),
  );
  expect(log.filter((line) => /^(pop|navigate|close)/.test(line))).toEqual([]);
});

test.each<[string, Parameters<typeof desk.open>[0], path: string]>([
  ['several listings', { type: 1, goodsList: [{ GoodsNum: '1' }, { GoodsNum: '2' }] }, 'Order/BatchCreateOrders'],
  ['a resale', { type: 8 }, 'ReSellGoods/ReSellFullPayment'],
  ['a lease', { type: 15 }, 'Rent/CreateRentTransferOrders'],
])('the confirmation of %s closes when they are gone, since it can’t load them again', async (_what, opened, path) => {
  service.before(path, () => answer(300201, 'sold'));
  const payment = desk.open({ ...opened, opener: 'confirmation' });
  void payment.pay(desk.choose(payment));
  await wait(1000);
  service.before(path, undefined);
  expect(log).toEqual(expect.arrayContaining(['“sold”', 'close "confirmation"']));
});

test('a refusal whose prompt replaces the desk isn’t reported as a payment that may have gone through', async () => {
  service.before('Order/CreateOrdersNew', () => answer(400101, 'log in to Steam'));
  const payment = desk.open({ type: 1 });
  setErrorRouting(async () => {
    payment.unmount();
    return 'shown';
  });
  void payment.pay(desk.choose(payment));
  await wait(100);
  setErrorRouting(async () => 'own');
  expect([log, isBeingPaid(payment.params)]).toEqual([[], false]);
});

test('an order whose payment couldn’t be started opens, and isn’t made anew', async () => {
  service.before('Order/PreSaleFullPayment', () => answer(0, '', { OrderNum: 'O7', OrderId: 'P7', ActionParam: '' }));
  await payInApp(desk.open({ type: 6 }), 'paid');
  expect(log.slice(-2)).toEqual([
    'close "desk"',
    'navigate ["/OrderBuyDetail",{"orderId":"O7","roleType":0,"orderType":1}]',
  ]);
});

test('a Steam login that has run out only adds its prompt, once the desk has closed', async () => {
  service.before('User/CheckSteamCookieNew', () => answer(0, '', false));
  const payment = desk.open({ type: 1 });
  void payment.pay(desk.choose(payment));
  await wait();
  expect(log).toContainEqual(expect.stringMatching(/^offerResult.*"unsent":\["/));
  expect(log.some((line) => line.includes('/TipBindSteam'))).toBe(false);
  payment.sureClick();
  await wait(100);
  expect(log.slice(-2)).toEqual([
    'close "desk"',
    'navigate ["/TipBindSteam",{"errorCode":"400101","returnModel":null}]',
  ]);
});

test('the confirmation of an order stays during a recharge for it', async () => {
  const payment = desk.open({ type: 1, receiverId: await friend(), opener: 'confirmation' });
  await payInApp(payment, 'cancelled');
  void payment.continuePayClick();
  await wait();
  payment.goToRecharge(desk.choose(payment), '12.50');
  await wait();
  expect(log.filter((line) => line.startsWith('close'))).toEqual([]);
});

test('nobody recharges for what has been paid while the balance was looked up', async () => {
  const payment = desk.open({ type: 1 });
  await payInApp(payment, 'cancelled');
  void payment.continuePayClick();
  await wait(100);
  desk.arrive();
  await wait();
  log.length = 0;
  payment.goToRecharge(desk.choose(payment), '12.50');
  expect([payment.shown.success, log]).toEqual([expect.anything(), []]);
});

test('a recharge takes the whole payment along, with what was chosen', () => {
  const payment = desk.open({ type: 1, goodsImg: 'picture' });
  const choice = desk.choose(payment, { voucher: { ID: 'V1' } as never });
  payment.goToRecharge(choice, '12.50');
  const [, params] = JSON.parse(log[0]!.replace('replace ', '')) as [string, { payment: object }];
  expect(params).toMatchObject({
    type: 0,
    userCustomMoney: '12.50',
    payment: {
      type: 1,
      money: payment.money,
      goodsNums: payment.params.goodsNums,
      goodsImg: 'picture',
      receiver: choice.receiver,
      couponId: 'V1',
    },
  });
  // The balance is looked up before: who has left meanwhile stays where he is.
  payment.goToRecharge(choice, '12.50');
  expect(log).toHaveLength(1);
});

function somethingOnSale() {
  const { num, price } = [...service.world.listings.values()].find(
    ({ trade, state, price, seller }) =>
      trade === 'sale' && state === 'live' && price > 3000 && price < 9000 && seller !== user,
  )!;
  return { money: toMoney(price / 100), goodsNums: [num] };
}

function tenHoursOfAnAccount() {
  const { world } = service;
  const { id, hourPrice, deposit } = [...accountsOf(world).values()].find((account) => isFree(world, account))!;
  return {
    money: toMoney((10 * hourPrice + deposit) / 100),
    goodsNums: [id],
    rental: { KLVGameId: 1, KlvRentType: 1, hours: 10 },
  };
}

test.each([
  [1, '01', 5, somethingOnSale],
  [12, '04', 2, tenHoursOfAnAccount],
] as const)('type %i with voucher %s costs what the sheet says', async (type, voucher, Face, find) => {
  const before = balance();
  const payment = desk.open({ type, ...find() });
  const price = lessVoucher(payment.money, { Face });
  void payment.pay(desk.choose(payment, { due: price, price, voucher: { ID: `${user.id}${voucher}` } as never }));
  await wait();
  expect((before - balance()) / 100).toBeCloseTo(Number(price), 2);
});

test('the account that receives becomes the usual one, and used codes are forgotten', async () => {
  const payment = desk.open({ type: 1 });
  stored.set('ShareOpenRecords', [
    { GoodsNum: payment.params.goodsNums![0]!, PnCode: 'a' },
    { GoodsNum: 'other', PnCode: 'b' },
  ]);
  void payment.pay(desk.choose(payment));
  await wait();
  const usual = () => stored.get('RECEIVEGOODSSTEAMINFO')?.SteamId;
  expect(usual()).toBe(user.accounts[0]!.steamId);
  expect(stored.get('ShareOpenRecords')).toEqual([{ GoodsNum: 'other', PnCode: 'b' }]);

  // That of an older order doesn't.
  service.before('ReSellGoods/FullPaymentPreSaleOrders', () => reply({ OrderId: '1', OrderNum: '5', ActionParam: '' }));
  const older = desk.open({ type: 11, orderIds: ['5'] });
  void older.pay(desk.choose(older, { receiver: { SteamId: '9', NickName: '' } }));
  await wait();
  expect([service.count('ReSellGoods/FullPaymentPreSaleOrders'), usual()]).toEqual([1, user.accounts[0]!.steamId]);
  service.before('ReSellGoods/FullPaymentPreSaleOrders', undefined);
});

test.each([
  ['comes', () => undefined, '“支付成功，点此在「我的悬赏」查看”', 1],
  [
    'is paid back',
    () => refuse(300201, ['已结束', 'Over']),
    '“「我的悬赏」有一笔付款未成功，如已扣款，款项将退还给您”',
    2,
  ],
])('what a form creates isn’t created again in another tab until its money %s', async (_end, paid, told, requests) => {
  service.before('SJReplace/CreateSJ', ({ sent }) => {
    const visit = { world: service.world, user, language: '2', origin: 'http://service.local', headers: {} };
    return reply(pay(sent as PaymentFields, { amount: 1000, paid }, visit));
  });
  const form = { ...desk.open({ type: 205 }).params, goodsNums: [] };
  const first = desk.open(form);
  desk.appEnd = 'minute';
  void first.pay(desk.choose(first, { way: PayType.alipay }));
  await wait(1000);
  expect(isBeingPaid(form)).toBe(true);
  first.laterClick();
  await wait(40_000);
  const again = desk.open(form);
  void again.pay(desk.choose(again));
  await wait(100);
  expect([service.count('SJReplace/CreateSJ'), again.step]).toEqual([1, 'earlier']);

  log.length = 0;
  await wait(30_000);
  expect(log).toEqual([told]);
  void again.payAnyway();
  await wait(100);
  expect(service.count('SJReplace/CreateSJ')).toBe(requests);
});
