import { fieldsOf } from '@service/callTypes';
import { pay } from '@service/trade/payments';
import { reply } from '@service/testService';
import { getRental, RentalState } from '@/core/api/accountRentals';
import { PayType } from '@/core/api/payments';
import { CashDeskType } from '@/trade/payment/payable';
import { tellOpener } from '@/trade/payment/usePaymentEnd';
import { payCalls, type PaymentFields } from '../api';
import { businesses } from './businesses';
import { testDesk, type Opened, type Payment } from './testDesk';

const desk = testDesk();

beforeEach(() => {
  jest.useFakeTimers();
  desk.reset();
});
afterEach(() => jest.useRealTimers());

/** By then, even late money is there. */
const LATER = 20_000;

let made = 0;
let taken = 0;
/** What is paid for belongs to other areas: here every call takes the money of whatever it is sent. */
const { toRecharge: _recharge, ...paidFor } = payCalls;
for (const { path } of Object.values(paidFor))
  desk.service.before(path, ({ sent }) => {
    const num = String(++made).padStart(18, '1');
    const visit = {
      world: desk.service.world,
      user: desk.user,
      language: '2',
      origin: 'http://service.local',
      headers: {},
    };
    const response = {
      OrderNum: num,
      OrderNums: num,
      OrderIds: [num],
      Orders: [{ OrderId: num }],
      ZelOrderId: num,
      FurnaceID: num,
      PublishPreGoodsResponse: [{ GoodsNum: num }],
      SuccessCount: 1,
      FailCount: 0,
    };
    const fields = fieldsOf(path, 'read');
    const id = fields.includes('OrderId') ? undefined : num;
    const paid = () => {
      taken++;
      begun.add(num);
    };
    const answer = pay(sent as PaymentFields, { amount: 1000, paid, id, response }, visit);
    return reply(Object.fromEntries(Object.entries(answer).filter(([name]) => fields.includes(name))));
  });
/** The rentals that are paid. */
const begun = new Set<string>();
/** What the others say. */
let notBegun: RentalState | null = RentalState.unpaid;
desk.service.before(getRental.path, ({ sent }) =>
  reply({ Status: begun.has((sent as { orderId: string }).orderId) ? RentalState.running : notBegun }),
);

/** Events and toasts of every payment, which the table leaves out. */
const common = /^(“|RefreshSKUSellList|offerResult)/;

/** Closes the dialog that a payment has ended with, and returns what was logged, and how often the payment was a success. */
function endOf(payment: Payment) {
  const { step, isClosed, success } = payment.shown;
  if (!isClosed && !success) desk.log.push(`[${step}]`);
  if (step === 'unpaid') payment.cancelPayClick();
  if (step === 'pending') payment.laterClick();
  if (success) payment.sureClick();
  expect(payment.isClosed).toBe(true);
  const [num] = payment.params.goodsNums!;
  const told = desk.log
    .filter((line) => !common.test(line))
    .map((line) =>
      line
        .replaceAll(String(num), 'GOODS')
        .replace(/\d{17,}/g, 'ID')
        .replace(/^needSendOfferNoti.*/, 'needSendOfferNoti'),
    );
  return { told: told.join(' | '), successes: desk.told.filter((end) => end === 'paid').length };
}

async function payFor(opened: Opened, way: PayType, appEnd: typeof desk.appEnd) {
  desk.reset();
  desk.appEnd = appEnd;
  const payment = desk.open(opened);
  void payment.pay(desk.choose(payment, { way }));
  await jest.advanceTimersByTimeAsync(LATER);
  return endOf(payment);
}

/** The same thing, from another desk. Returns whether it has taken money. */
async function payAgain(opened: Opened) {
  const before = taken;
  const payment = desk.open(opened);
  void payment.pay(desk.choose(payment));
  await jest.advanceTimersByTimeAsync(100);
  return taken > before;
}

const ofPage = { isFromOrder: true, orderIds: ['O1'] } as const;
const failPage = 'close "desk" | navigate ["/OrderPayfail",{}]';
const sold = 'RemoveSellGoods ["GOODS"]';
const closed = 'close "desk"';
const asked = `[unpaid] | ${closed}`;

type Row = [
  type: CashDeskType,
  opened: Omit<Opened, 'type'>,
  made: string,
  paid: string,
  unpaid: string,
  pending?: string,
];
/**
 * Businesses that do something of their own: their parameters; the events once it exists; and its end when it is paid, at once or late; when
 * the payment app was cancelled; and when the app's payment never arrives, if that opens or tells anything. `submitted`: the wallet shows when it does.
 */
const special: Row[] = [
  [0, {}, '', closed, closed, 'submitted'],
  [-1, {}, '', closed, closed, 'submitted'],
  [-2, {}, '', closed, closed, 'submitted'],
  [-3, {}, '', closed, closed, 'submitted'],
  [1, {}, sold, `needSendOfferNoti | ${closed}`, asked],
  [2, { orderIds: ['O1'] }, '', `needSendOfferNoti | ${closed}`, asked],
  [3, {}, '', closed, `[unpaid] | ${closed}`],
  [4, ofPage, '', `${closed} | navigate ["/OrderPaySuccess",{"showDialog":false}]`, failPage],
  [5, ofPage, '', `${closed} | navigate ["/OrderPaySuccess",{"showDialog":true}]`, failPage],
  [6, {}, sold, closed, closed],
  [7, ofPage, sold, closed, failPage],
  [8, {}, sold, closed, closed],
  [9, ofPage, '', closed, failPage],
  [11, ofPage, '', closed, failPage],
  [
    12,
    {},
    '',
    `${closed} | navigate ["/OrderRentAccountDetail",{"orderId":"ID"}]`,
    closed,
    `[pending] | ${closed} | navigate ["/OrderRentAccountDetail",{"orderId":"ID"}]`,
  ],
  [14, {}, '', closed, `[unpaid] | ${closed}`],
  [
    15,
    {},
    'RemoveTransferGoods ["GOODS"]',
    `${closed} | navigate ["/OrderBuyDetail",{"orderId":"ID","roleType":0,"orderType":15}]`,
    `${closed} | navigate ["/OrderBuyDetail",{"orderId":"ID","roleType":0,"orderType":15}]`,
    `[pending] | ${closed} | navigate ["/OrderBuyDetail",{"orderId":"ID","roleType":0,"orderType":15}]`,
  ],
  [16, ofPage, '', closed, failPage],
  [
    17,
    { goodsType: 2 },
    '',
    `${closed} | navigate ["/MyBoxOpeningView",{"orderId":"ID","status":0,"goodType":2}]`,
    closed,
  ],
  [
    101,
    {},
    '',
    `${closed} | navigate "/Sell" | StockSelectBottomChangeNoti {}`,
    `${closed} | StockSelectBottomChangeNoti {}`,
    `[pending] | ${closed} | navigate "/Sell" | StockSelectBottomChangeNoti {}`,
  ],
  [
    102,
    { prices: { price: 1 } },
    '',
    `${closed} | navigate "/Sell" | AlterGoodsPricesNoti {"price":1} | SellSelectBottomChangeNoti {}`,
    `${closed} | AlterGoodsPricesNoti {} | SellSelectBottomChangeNoti {}`,
    `[pending] | ${closed} | navigate "/Sell" | AlterGoodsPricesNoti {} | SellSelectBottomChangeNoti {}`,
  ],
  [202, {}, '', `needSendOfferNoti | ${closed}`, closed],
  [301, {}, '', `needSendOfferNoti | ${closed}`, asked],
];

/** All others only close the desk. */
const plain = Object.values(CashDeskType).filter((type) => !special.some(([each]) => each === type));
const table = [...special, ...plain.map((type): Row => [type, { orderIds: ['X1'] }, '', closed, closed])];

test.each([1, 3, 6, 8, 14, 15, 17, 202, 301] as const)(
  'whoever has ordered a listing by %i is led to the order, also from the page of that listing',
  (type) => {
    expect(desk.open({ type, orderIds: ['O1'] }).orderPage?.[1]).toMatchObject({ orderId: 'O1' });
  },
);

/** Some responses have no number to ask by: what the payment app says counts, and when it says nothing, nobody knows. */
const isNumbered = (type: CashDeskType) =>
  !!businesses[type].payment || fieldsOf(businesses[type].call.path, 'read').includes('OrderId');

const ends = (...parts: string[]) => parts.filter(Boolean).join(' | ');

test.each(table)('%i', async (type, opened, made, paid, unpaid, pending = `[pending] | ${closed}`) => {
  const success = { told: ends(made, paid), successes: 1 };
  if (type > 0) expect(await payFor({ ...opened, type }, PayType.balance, 'paid')).toEqual(success);
  for (const appEnd of ['paid', 'late'] as const)
    expect(await payFor({ ...opened, type }, PayType.alipay, appEnd)).toEqual(success);
  const unknown = { told: ends(made, pending), successes: 0 };
  expect(await payFor({ ...opened, type }, PayType.alipay, 'silent')).toEqual(isNumbered(type) ? success : unknown);
  expect(await payFor({ ...opened, type }, PayType.alipay, 'cancelled')).toEqual({
    told: ends(made, unpaid),
    successes: 0,
  });
  expect(await payFor({ ...opened, type }, PayType.alipay, 'never')).toEqual(
    pending === 'submitted' || !isNumbered(type) ? success : unknown,
  );
  if (type > 0) expect(await payAgain({ ...opened, type })).toBe(!isNumbered(type));
});

test.each(table.filter(([type]) => type > 0 && isNumbered(type)))(
  '%i is paid once, and its end is told, when its money comes after the desk has closed',
  async (type, opened) => {
    desk.reset();
    desk.appEnd = 'silent';
    taken = 0;
    const payment = desk.open({ ...opened, type });
    void payment.pay(desk.choose(payment, { way: PayType.alipay }));
    await jest.advanceTimersByTimeAsync(1000);
    expect(endOf(payment).successes).toBe(0);
    expect(await payAgain({ ...opened, type })).toBe(false);
    await jest.advanceTimersByTimeAsync(LATER);
    expect(endOf(payment).successes).toBe(1);
    expect(taken).toBe(1);
    expect(await payAgain({ ...opened, type })).toBe(true);
  },
);

test.each([
  [0, {}, '支付未完成，您可以重新提交'],
  [102, {}, '支付未完成，您可以重新提交'],
  [10, {}, '支付未完成，您可以重新提交'],
  [209, {}, '支付未完成，您可以重新提交'],
  [205, {}, '支付尚未完成，可在「我的悬赏」查看'],
  [206, {}, '支付未完成，您可以重新提交'],
  [203, { orderIds: ['F1'] }, '支付尚未完成，可在「我的合炉」查看'],
] as const)(
  '%i with %j, cancelled in the payment app, says where it is only if it exists',
  async (type, opened, said) => {
    await payFor({ type, ...opened }, PayType.alipay, 'cancelled');
    expect(desk.log).toContain(`“${said}”`);
  },
);

test.each([
  ['cases, which wait for it now', { type: 17 }, true],
  ['more for an offer, which is as it was', { type: 212, orderIds: ['O1'] }, false],
  ['an order, on its own page', { type: 1, ...ofPage }, false],
] as const)(
  'a cancelled payment for %s: its form begins anew only after the first',
  async (_what, opened, isOrdered) => {
    await payFor(opened, PayType.alipay, 'cancelled');
    expect(jest.mocked(tellOpener).mock.lastCall![1]).toMatchObject({ end: 'unpaid', isOrdered });
  },
);

test('a rented account whose record names no state isn’t taken for paid', async () => {
  notBegun = null;
  expect((await payFor({ type: 12 }, PayType.alipay, 'never')).successes).toBe(0);
  notBegun = RentalState.unpaid;
});
