import type { OrderClaim, OrderRecord } from '@/core/api/orders';
import { lineInList, viewOrder, whenLate } from './viewOrder';
import type { LookUp } from '@/core/i18n/texts';

const t = ((key: string) => (key.startsWith('or_pay_all') ? 'for ###$$$ more' : key)) as LookUp;
const BUYER = 0;
const SELLER = 1;

/** A purchase whose seller sends the offer. */
const purchase: OrderRecord = {
  OrderNo: '1',
  State: 1,
  TradeType: 1,
  SendOfferRole: 2,
  ExceptionTime: 3600,
  SendOfferAfterCancelTotalTime: 1200,
  SendOfferAfterCancelExpiry: 600,
  TotalMoney: 100,
  GoodsName: '',
  GoodsImg: '',
};
const preSale = { TradeType: 6, Bond: 100, TransFee: 5, FinalAmount: 900 };

const show = (more: Partial<OrderRecord>, role: number) => {
  const view = viewOrder({ ...purchase, ...more }, role, t);
  const { stateText, countdownSeconds, countdownText, stateTip } = view.line;
  return [
    [stateText, countdownText ?? countdownSeconds, stateTip].filter((part) => part !== undefined).join(' '),
    view.buttons.join(' ') + (view.sellerCancel ? ' why' : ''),
  ];
};

test.each<[string, number, Partial<OrderRecord>, line: string, buttons: string]>([
  ['a buyer waits', BUYER, {}, 'sale_wait_other_send_offer 3600', ''],
  ['a seller sends', SELLER, {}, 'sale_wait_send_offer 3600', 'sendPrice cancelOrder why'],
  [
    'a seller sends again',
    SELLER,
    { SendPriceState: { Status: 1 } },
    'sale_wait_send_offer 3600',
    'reSendPrice cancelOrder why',
  ],
  ['a buyer sends', BUYER, { SendOfferRole: 1 }, 'sale_wait_send_offer 3600', 'sendPrice'],
  ['a seller waits', SELLER, { SendOfferRole: 1 }, 'sale_wait_other_send_offer 3600', ''],
  [
    'a buyer sends, and the server leaves out 0',
    BUYER,
    { SendOfferRole: undefined },
    'sale_wait_send_offer 3600',
    'sendPrice',
  ],
  [
    'a gift is sent by its seller',
    SELLER,
    { TradeType: 2, SendOfferRole: 0 },
    'sale_wait_send_offer 3600',
    'sendPrice cancelOrder why',
  ],
  ['a late seller', BUYER, { ExceptionTime: 0, SendOfferAfterCancelExpiry: 1300 }, '', 'cancelOrder reminder'],
  ['no time is left, but the seller isn’t late', BUYER, { ExceptionTime: 0 }, '', ''],
  ['the rest is due', BUYER, preSale, 'os_please_in 3600 sale_complete_payment_tip', 'showFinalAmount'],
  ['the rest is paid', SELLER, { ...preSale, IsPayeddeposit: true }, 'sale_wait_send_offer 3600', 'sendPrice'],
  ['a bargained pre-sale', SELLER, { TradeType: 4, IsPurchasePreSale: true }, 'sale_wait_send_offer 3600', 'sendPrice'],

  ['a buyer accepts', BUYER, { State: 2 }, 'sale_wait_receive_offer 3600', 'acceptPrice'],
  ['a seller has sent', SELLER, { State: 2 }, 'sale_wait_other_receive_offer 3600', 'cancelOrder why'],
  ['a friend accepts', BUYER, { State: 2, TradeType: 2 }, 'sale_wait_gived_receive_offer 3600', 'acceptPrice'],
  [
    'a supplier can’t cancel a pre-sale',
    SELLER,
    { State: 2, TradeType: 3, IsPurchasePreSale: true },
    'sale_wait_other_receive_offer 3600',
    '',
  ],

  [
    'an offer waits for Steam',
    SELLER,
    { State: 8, DetailsState: 8 },
    'sale_wait_make_sure_steam 3600',
    'makeSure cancelOrder why',
  ],
  ['for the buyer it isn’t sent yet', BUYER, { State: 8, DetailsState: 8 }, 'sale_wait_other_send_offer 3600', ''],
  [
    'an accepted offer waits for Steam',
    SELLER,
    { State: 10, SendOfferRole: 1 },
    'sale_wait_make_sure_steam 3600',
    'makeSure',
  ],
  ['a buyer who has accepted doesn’t wait for the seller', BUYER, { State: 10 }, ' 3600', ''],

  ['an order is paid', BUYER, { State: 7 }, 'os_please_in 3600 os_complete_payment', 'pay'],
  ['its seller has nothing to do', SELLER, { State: 7 }, '', ''],
  ['a supply is paid later', SELLER, { State: 7, TradeType: 3, IsQGFreePay: true }, 'ob_other_paying', 'showPaying'],

  [
    'a pre-sale in its cool-down',
    BUYER,
    { ...preSale, State: 20, IsPayeddeposit: true, ToTalSec: 90000 },
    'for  90000  more',
    'showResell cancelOrder',
  ],
  [
    'a resale runs',
    BUYER,
    { ...preSale, State: 20, ReSellGoodsNum: '7' },
    'sale_distance_payment 3600',
    'showFinalAmount showCancelResell cancelOrder',
  ],
  ['the seller of a pre-sale', SELLER, { ...preSale, State: 20 }, 'sale_other_distance_payment 3600', 'cancelOrder'],
  ['a buyer can report', BUYER, { State: 30 }, 'order_deliveryed_settling', 'report'],
])('%s', (_name, role, order, line, buttons) => expect(show(order, role)).toEqual([line, buttons]));

test.each<[Partial<OrderRecord>, number, string]>([
  [{ Responsible: 1 }, BUYER, 'A ¥105.00 B'],
  [{ Responsible: 1 }, SELLER, 'A ¥100.00 B'],
  [{ Responsible: 1, PunishMoney: 30 }, BUYER, 'A ¥35.00 B'],
  [{ Responsible: 2, PunishMoney: 30 }, BUYER, 'A ¥30.00 B'],
  [{}, BUYER, 'A ¥0.00 B'],
  [{ TradeType: 2, PunishMoney: 30 }, BUYER, 'A ¥30.00 B'],
  [{ AnXinFuOfferRollBackInfo: { Status: 900, ReMark: '已赔付' } }, BUYER, 'claim_note已赔付'],
  [{ AnXinFuOfferRollBackInfo: { Status: 0 } }, BUYER, 'claim_running'],
  [{ AnXinFuOfferRollBackInfo: {} as OrderClaim, Responsible: 2 }, BUYER, 'A ¥100.00 B'],
])('a cancelled pre-sale with %j says what it costs', (order, role, line) =>
  expect(show({ ...preSale, State: 3, CurrentReasons: 'A###$$$B###$$$C', ...order }, role)[0]).toBe(line),
);

test('a buyer can remind or cancel once the seller has had the promised time', () => {
  const view = viewOrder(purchase, BUYER, t);
  expect(view.reminderThreshold).toBe(3000);
  expect([whenLate(view, 3001).buttons, whenLate(view, 3000).buttons]).toEqual([[], ['cancelOrder', 'reminder']]);
});

test('a delivered order tells the buyer how long the trade is protected, and the seller when the money comes', () => {
  const settling = { ...purchase, State: 30, CurrentReasons: '结算中，保护到期时间: 2025-01-02 03:04:05。' };
  expect(viewOrder(settling, BUYER, t).protectionExpiry).toBe('2025-01-02 03:04:05');
  expect(viewOrder({ ...settling, ExceptionTime: -1 }, SELLER, t)).toMatchObject({ payoutQueued: true });
});

test.each<[Partial<OrderRecord>, number, string | undefined]>([
  [{}, BUYER, 'sale_wait_other_send_offer'],
  [{ ExceptionTime: null }, BUYER, undefined],
  [{ TradeType: 9 }, SELLER, 'sale_wait_send_offer'],
  [{ TradeType: 9, State: 2 }, SELLER, undefined],
  [{ State: 6 }, BUYER, undefined],
  [{ State: 6, TradeType: 12 }, BUYER, 'os_change_account_success_tip_for_buyer'],
  [{ State: 10, SendOfferRole: 1 }, BUYER, 'sale_wait_other_receive_offer'],
  [{ State: 30 }, SELLER, 'order_settles_later'],
])('in a list the order %j tells role %i “%s”', (order, role, said) =>
  expect(lineInList({ ...purchase, ...order }, role, t)?.stateText).toBe(said),
);
