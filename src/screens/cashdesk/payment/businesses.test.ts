import { pay } from '@service/trade/payments';
import { reply } from '@service/testService';
import { PayType } from '@/core/api/payments';
import type { CashDeskType } from '@/trade/payment/cashDeskTypes';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import { payCalls, type PaymentFields } from '../api';
import { businesses } from './businesses';
import { pageOf } from './exits';
import type { Payment } from './Payment';
import { testDesk } from './testDesk';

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
      OrderIds: num,
      Orders: [{ OrderId: num }],
      ZelOrderId: num,
      FurnaceID: num,
      PublishPreGoodsResponse: [{ GoodsNum: num }],
      SuccessCount: 1,
      FailCount: 0,
    };
    return reply(pay(sent as PaymentFields, { amount: 1000, paid: () => void taken++, id: num, response }, visit));
  });

/** Events and toasts of every payment, which the table leaves out. */
const common = /^(“|RefreshSKUSellList|offerResult)/;

/** Closes the dialog that a payment has ended with, and returns what was logged, and how often the payment was a success. */
function endOf(payment: Payment) {
  const { over, success } = payment.shown;
  if (over) desk.log.push(`[${over}]`);
  if (over === 'unfinished') payment.cancelPayClick();
  if (over === 'unsure') payment.laterClick();
  if (success) payment.sureClick();
  expect(payment.shown).toEqual({ isSheet: false });
  const [num] = payment.params.goodsNums!;
  const told = desk.log
    .filter((line) => !common.test(line))
    .map((line) =>
      line
        .replaceAll(num!, 'GOODS')
        .replace(/\d{17,}/g, 'ID')
        .replace(/^needSendOfferNoti.*/, 'needSendOfferNoti'),
    );
  return { told: told.join(' | '), successes: desk.told.filter((end) => end === 'paid').length };
}

type Opened = Partial<CashDeskParams> & { type: CashDeskType };

async function payFor(opened: Opened, way: PayType, appEnd: typeof desk.appEnd) {
  desk.reset();
  desk.appEnd = appEnd;
  const payment = desk.open({ ...opened });
  void payment.pay(desk.choose(payment, { way }));
  await jest.advanceTimersByTimeAsync(LATER);
  return endOf(payment);
}

/** The same thing, from another desk. Returns whether it has taken money. */
async function payAgain(opened: Opened) {
  const before = taken;
  const payment = desk.open({ ...opened });
  void payment.pay(desk.choose(payment));
  await jest.advanceTimersByTimeAsync(100);
  return taken > before;
}

const page = { errorReturnUrl: '/OrderPayfail' } as const;
const ofPage = (returnUrl: CashDeskParams['returnUrl'], orderPayType: number, more: object = {}) => ({
  ...page,
  orderIds: ['O1'],
  returnUrl,
  params: { orderPayType, ...more },
});
const failPage = 'pop 1 | navigate ["/OrderPayfail",{}]';
const sold = 'RemoveSellGoods ["GOODS"]';
const account = { cashSelfParams: { GoodsInfo: { OrderId: 'R1' } } };
const materials = { cashSelfParams: { OrderType: 9, rarity: 3, Goods: [] } };
const transfer = { returnUrl: '/OrderBuyDetail', params: { from: '租赁过户', orderType: 12, sellPrice: 0 } } as const;
const cases = { returnUrl: '/MyBoxOpeningView', params: { goodsType: 2 } } as const;
const asked = '[unfinished] | pop 1';

/**
 * Each business: its parameters; the events once it exists; and its end when it is paid, at once or late; when the payment app was
 * cancelled; and when the app's payment never arrives. `submitted`: the wallet shows when it does.
 */
const table: [
  type: CashDeskType,
  opened: Partial<CashDeskParams>,
  made: string,
  paid: string,
  unpaid: string,
  unsure: string,
][] = [
  [
    0,
    { returnUrl: '/MyWallet', params: { refresh: true } },
    '',
    'getStackRefreshGoTo ["/MyWallet",{"refresh":true}]',
    'getStackRefreshGoTo ["/MyWallet",{"refresh":true}]',
    'submitted',
  ],
  // Not opened from the fund's page: a form needs the money.
  [-1, { returnUrl: '/AskBuyAccount', params: { refresh: true } }, '', 'pop 2', 'pop 1', 'submitted'],
  [-2, {}, '', 'pop 1', 'pop 1', 'submitted'],
  [-3, {}, '', 'pop 1', 'pop 1', 'submitted'],
  [1, {}, sold, 'needSendOfferNoti | pop 1', asked, '[unsure] | pop 1'],
  [2, { orderIds: ['O1'], params: { from: '租赁' } }, '', 'needSendOfferNoti | pop 1', asked, '[unsure] | pop 1'],
  [3, { params: { from: '还价' } }, '', 'pop 2', asked.replace('pop 1', 'pop 2'), '[unsure] | pop 2'],
  [
    4,
    ofPage('/OrderPaySuccess', 4, { from: '详情' }),
    '',
    'pop 1 | navigate ["/OrderPaySuccess",{"orderPayType":4,"from":"详情"}]',
    failPage,
    '[unsure] | pop 1',
  ],
  [
    5,
    ofPage('/OrderPaySuccess', 5, { from: '详情' }),
    '',
    'pop 1 | navigate ["/OrderPaySuccess",{"orderPayType":5,"from":"详情"}]',
    failPage,
    '[unsure] | pop 1',
  ],
  [6, { returnUrl: '/SKUNew', params: { from: '预售' } }, sold, 'pop 2', 'pop 2', '[unsure] | pop 2'],
  [7, ofPage('/OrderBuyDetail', 7), sold, 'pop 1', failPage, '[unsure] | pop 1'],
  [8, { returnUrl: '/SKUNew', params: { from: '预售' } }, sold, 'pop 2', 'pop 2', '[unsure] | pop 2'],
  [9, ofPage('/OrderRentDetail', 9), '', 'pop 1', failPage, '[unsure] | pop 1'],
  [10, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [11, ofPage('/OrderBuyDetail', 11), '', 'pop 1', failPage, '[unsure] | pop 1'],
  [
    12,
    account,
    '',
    'pop 2 | navigate ["/OrderRentAccountDetail",{"orderId":"ID"}]',
    'pop 1',
    '[unsure] | pop 2 | navigate ["/OrderRentAccountDetail",{"orderId":"ID"}]',
  ],
  [13, account, '', 'pop 2', 'pop 2', '[unsure] | pop 2'],
  [14, {}, '', 'needSendOfferNoti | pop 1', asked, '[unsure] | pop 1'],
  [
    15,
    transfer,
    'RemoveTransferGoods ["GOODS"]',
    'getStackRefreshGoTo ["/OrderBuyDetail",{"orderId":"ID","roleType":0,"orderType":12}]',
    'getStackRefreshGoTo ["/OrderBuyDetail",{"orderId":"ID","roleType":0,"orderType":12}]',
    '[unsure] | getStackRefreshGoTo ["/OrderBuyDetail",{"orderId":"ID","roleType":0,"orderType":12}]',
  ],
  [16, ofPage('/OrderBuyDetail', 1), '', 'pop 1', failPage, '[unsure] | pop 1'],
  [
    17,
    cases,
    '',
    'getStackRefreshGoTo ["/MyBoxOpeningView",{"orderId":"ID","status":0,"goodType":2}]',
    'pop 1',
    '[unsure] | pop 1',
  ],
  [18, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [
    101,
    {},
    '',
    'pop 2 | StockSelectBottomChangeNoti {}',
    'pop 2 | StockSelectBottomChangeNoti {}',
    '[unsure] | pop 2 | StockSelectBottomChangeNoti {}',
  ],
  [
    102,
    { notifiParamData: { price: 1 } },
    '',
    'pop 2 | AlterGoodsPricesNoti {"price":1} | SellSelectBottomChangeNoti {}',
    'pop 2 | AlterGoodsPricesNoti {} | SellSelectBottomChangeNoti {}',
    '[unsure] | pop 2 | AlterGoodsPricesNoti {} | SellSelectBottomChangeNoti {}',
  ],
  [201, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 2 | navigate ["/FurnaceContainer",{"type":1}]'],
  [202, materials, '', 'needSendOfferNoti | pop 2', 'pop 1', '[unsure] | pop 1'],
  [203, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [204, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [205, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [206, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [207, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [208, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [209, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [210, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [211, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [212, {}, '', 'pop 1', 'pop 1', '[unsure] | pop 1'],
  [301, {}, '', 'needSendOfferNoti | pop 2', asked, '[unsure] | pop 1'],
];

test('the table knows every business', () => {
  expect(table.map(([type]) => String(type)).sort()).toEqual(Object.keys(businesses).sort());
});

test.each([1, 3, 6, 8, 14, 15, 17, 202, 301] as const)(
  'whoever has ordered a listing by %i is led to the order, also from the page of that listing',
  (type) => {
    expect(pageOf({ type, params: null } as CashDeskParams, ['O1'])?.[1]).toMatchObject({ orderId: 'O1' });
  },
);

const ends = (...parts: string[]) => parts.filter(Boolean).join(' | ');

test.each(table)('%i', async (type, opened, made, paid, unpaid, unsure) => {
  const success = { told: ends(made, paid), successes: 1 };
  if (type > 0) expect(await payFor({ ...opened, type }, PayType.balance, 'paid')).toEqual(success);
  for (const appEnd of ['paid', 'late', 'silent'] as const)
    expect(await payFor({ ...opened, type }, PayType.alipay, appEnd)).toEqual(success);
  expect(await payFor({ ...opened, type }, PayType.alipay, 'cancelled')).toEqual({
    told: ends(made, unpaid),
    successes: 0,
  });
  expect(await payFor({ ...opened, type }, PayType.alipay, 'never')).toEqual(
    unsure === 'submitted' ? success : { told: ends(made, unsure), successes: 0 },
  );
  if (type > 0) expect(await payAgain({ ...opened, type })).toBe(false);
});

test.each(table.filter(([type]) => type > 0))(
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
