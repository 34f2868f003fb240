import { LeaseRole, LeaseState, LeaseStep, type RentOrderRecord } from '@/core/api/rentOrders';
import { formatDate } from '@/core/helpers/time';
import type { TextKey } from '@/core/i18n/texts';
import { readFields } from '@/core/numberFields';
import { leaseFacts } from './facts';
import { isOfferDue, isOwnerLate, leaseLine, readLease, viewLease, withLateOwner } from './viewLease';

const { renter, owner } = LeaseRole;
const S = LeaseState;
const P = LeaseStep;
const NOW = 1_800_000_000;
const t = ((key: TextKey, values?: object) => (values ? `${key} ${Object.values(values).join(' ')}` : key)) as never;

type Order = Partial<RentOrderRecord>;
const order = (more: Order): RentOrderRecord => ({
  OrderId: 'L1',
  Status: S.handOver,
  ProgressStatus: P.toSend,
  SendOfferRole: 1,
  ExceptionTime: 125,
  DeliveryTime: NOW - 60,
  Price: 2.5,
  RentDay: 10,
  RentAmount: 25,
  GoodsName: 'AK-47',
  GoodsImg: '',
  ExtensionTab: 0,
  ...more,
});
const ahead = NOW + 86_400;
const sub = (more: Order['SubletOrder']): Order => ({
  Status: S.running,
  ProgressStatus: P.plain,
  ExtensionTab: 1,
  SubletOrder: {
    OrderId: 'L2',
    Status: S.handOver,
    ProgressStatus: P.toSend,
    SendOfferRole: 2,
    ExceptionTime: 90,
    DeliveryTime: NOW - 60,
    ...more,
  },
});

const wasLetOn = { ...sub({ Status: S.cancelled }), ExtensionTab: 0 };
const sentBack = { Status: S.returning, ProgressStatus: P.toAccept };

/** The line as one text: its parts, the countdown as seconds, a date as "@". */
const lineOf = (more: Order, role: LeaseRole) => {
  const { stateText, countdownText, countdownSeconds, stateTip } = leaseLine(order(more), role, NOW, t) ?? {};
  const isDate = countdownText === formatDate(ahead * 1000, 'pre_rent_back_time_format');
  return [stateText, isDate ? '@' : countdownText, countdownSeconds, stateTip].filter((part) => !!part).join(' ');
};
const buttonsOf = (more: Order, role: LeaseRole) => viewLease(order(more), role, NOW, t).buttons.join(' ');

test.each<[string, Order, renters: string, owners: string]>([
  ['is to be paid', { Status: S.unpaid }, 'os_please_in 125 os_complete_payment', 'ob_wait_other_payment 125'],
  ['has run out of time', { Status: S.unpaid, ExceptionTime: 0 }, '', ''],
  [
    'is a sublet to be paid',
    { Status: S.unpaid, Source: 3 },
    'os_please_in 125 os_complete_payment',
    'order_wait_new_renter_pay 125',
  ],
  ['waits for the signature', { BuyerContractStatus: 1 }, 'waite_you_sign_sure 125', 'waite_other_sign_sure 125'],
  ['cools down', { DeliveryTime: ahead }, 'pre_rent_back_time_tip @', 'pre_rent_back_time_tip_for_saler @'],
  ['waits for the renter’s offer', {}, 'sale_wait_send_offer 125', 'sale_wait_other_send_offer 125'],
  [
    'has the owner’s offer',
    { SendOfferRole: 2, ProgressStatus: P.toAccept },
    'sale_wait_receive_offer 125',
    'sale_wait_other_receive_offer 125',
  ],
  [
    'is handed on by the first renter',
    { Source: 3, SendOfferRole: 2, ProgressStatus: P.toAccept },
    'sale_wait_receive_offer 125',
    'or_wait_new_accept_price 125',
  ],
  ['is being checked', { ProgressStatus: P.pending, ExceptionTime: 0 }, 'os_order_pending', 'os_order_pending'],
  [
    'runs',
    { Status: S.running, RevertExpire: '2026-03-30 18:00:00' },
    'ob_you_need_in 2026-03-30 18:00 ob_rrevious_return',
    'ob_other_need_in 2026-03-30 18:00 ob_rrevious_return',
  ],
  [
    'runs, and its sublet was set back',
    { ...sub({}), ResetStatus: 3, RevertExpire: '2026-03-30 18:00:00' },
    'ob_you_need_in 2026-03-30 18:00 ob_rrevious_return',
    'ob_other_need_in 2026-03-30 18:00 ob_rrevious_return',
  ],
  [
    'is sent back',
    { Status: S.returning, ProgressStatus: P.toAccept },
    'ob_back_and_wait_receive',
    'ob_other_back_and_wait_sent_price',
  ],
  [
    'is to be confirmed',
    { Status: S.overdue, ProgressStatus: P.returnUnconfirmed },
    'ob_wait_make_sure_and_back',
    'ob_wait_other_sent_price_and_back',
  ],
  // The platform keeps the new renter’s order in the record.
  ['is back after a cancelled sublet', { ...wasLetOn, Status: S.returned, SubletSellerFreeRentDay: 1 }, '', ''],
  ['is cancelled', { Status: S.cancelled, Tips: 'too late' }, 'too late', 'too late'],
  ['is in default', { Status: S.defaulted, ClaimStatus: 2 }, '', 'doing_claims'],
  ['is sold', { Status: S.transferred }, '', 'os_change_account_success_tip'],
  [
    'is offered for sublet',
    { ...sub({}), SubletOrder: null },
    'order_rerenting_for_renter',
    'order_rerenting_for_saler',
  ],
  ['goes to a new renter', sub({}), 'sale_wait_send_offer 90', 'order_rerent_def_send_price 90'],
  [
    'goes to a new renter later',
    sub({ DeliveryTime: ahead }),
    'or_rent_for_new_renter_tip',
    'or_rent_for_new_renter_tip_for_saler',
  ],
  [
    'was asked for by the new renter',
    sub({ SendOfferRole: 1, ProgressStatus: P.toAccept }),
    'order_rerent_accept_price 90',
    'order_rerent_def_accept_price 90',
  ],
])('a lease that %s says so to both', (_name, more, renters, owners) => {
  expect([lineOf(more, renter), lineOf(more, owner)]).toEqual([renters, owners]);
});

test.each<[string, Order, renters: string, owners: string]>([
  ['to be paid', { Status: S.unpaid, DepositsType: '101' }, 'pay', ''],
  ['to be paid on credit', { Status: S.unpaid, DepositsType: 301 as never }, 'depositsPay', ''],
  ['unsigned', { BuyerContractStatus: 1 }, 'showBuyerContracts', ''],
  ['cooling down', { DeliveryTime: ahead }, 'cancelOrder', ''],
  ['that the renter asks for', {}, 'sendPrice', ''],
  ['that was asked for before', { SendPriceState: { Status: 1 } }, 'reSendPrice', ''],
  ['that the owner sends', { SendOfferRole: 2 }, '', 'sendPrice'],
  ['to be confirmed by its owner', { SendOfferRole: 2, ProgressStatus: P.sendUnconfirmed }, '', 'makeSure'],
  ['sent by its owner', { SendOfferRole: 2, ProgressStatus: P.toAccept }, 'acceptPrice', ''],
  ['asked for', { ProgressStatus: P.toAccept }, '', 'acceptPrice'],
  ['asked for in a sublet', { ProgressStatus: P.toAccept, Source: 1 }, '', ''],
  ['running', { Status: S.running, ProgressStatus: P.plain }, 'rent buyout giveBack', ''],
  ['under protection', { Status: S.running, ProgressStatus: P.protected }, 'rent buyout giveBackEarly', ''],
  ['to be returned by hand', { Status: S.returning, ProgressStatus: P.plain }, 'buyout rent sendPrice', ''],
  ['on its way back', { Status: S.returning, ProgressStatus: P.toAccept }, 'buyout rent', 'acceptPrice'],
  ['on its way back after a cancelled sublet', { ...wasLetOn, ...sentBack }, 'buyout rent', 'acceptPrice'],
  ['on its way back, and still offered', { ExtensionTab: 1, ...sentBack }, 'rent giveBack buyout', 'acceptPrice'],
  ['overdue', { Status: S.overdue, ProgressStatus: P.none }, 'buyout giveBack', ''],
  ['let on', sub({}), 'rent buyout sendPrice', ''],
  ['let on after its cool-down', sub({ DeliveryTime: ahead }), 'rent buyout giveBack', ''],
])('what can be done with a lease %s', (_name, more, renters, owners) => {
  expect([buttonsOf(more, renter), buttonsOf(more, owner)]).toEqual([renters, owners]);
});

test('a sublet item is sent on the new renter’s order, with what may be won and lost by it', () => {
  const view = viewLease(order({ ...sub({}), SubletOrderBuyerCancelTimes: 1 }), renter, NOW, t);
  expect(view.offerOrderId).toBe('L2');
  expect([view.tip, ...view.warnings]).toEqual([
    'or_rent_for_new_renter_tip',
    'missed_free_rent_tip_again',
    'rerent_faile_one_free_rent_time',
  ]);
  expect(viewLease(order(sub({})), owner, NOW, t).offerOrderId).toBe('L1');
});

test.each<[string, Order, role: LeaseRole, isDue: boolean]>([
  ['the renter asks for it', {}, renter, true],
  ['the owner sends it', { SendOfferRole: 2 }, renter, false],
  ['it cools down', { DeliveryTime: ahead }, renter, false],
  ['the contract isn’t signed', { BuyerContractStatus: 1 }, renter, false],
  ['the renter lets it on', sub({}), renter, true],
  // The first renter's own lease began long ago, and its owner has no part in the sublet.
  ['the renter lets it on', sub({}), owner, false],
  ['the new renter asks for it', sub({ SendOfferRole: 1 }), renter, false],
])('an offer goes out by itself when %s: %#', (_name, more, role, isDue) =>
  expect(isOfferDue(order(more), role, NOW)).toBe(isDue),
);

test.each<[string, Order]>([
  ['handed over', { Status: S.handOver, ProgressStatus: P.toSend }],
  ['running', { Status: S.running, ProgressStatus: P.plain }],
  ['offered for sublet', { Status: S.running, ProgressStatus: P.plain, ExtensionTab: 1 }],
  ['on its way back', sentBack],
  ['over', { Status: S.returned, Tips: 'too late' }],
])('a lease that is %s reads the same, whether the server sends empty fields or none', (_name, more) => {
  const none = { SendOfferRole: undefined, ExtensionTab: undefined };
  const record = { SubletOrder: {}, SourceOrder: {}, RentTransferOrder: {} as never, ArbitrationInfo: {} };
  const empty = { ...record, SendOfferRole: 0, ExtensionTab: 0, ResetStatus: 0 };
  const blank = {
    ...empty,
    SubletOrder: { OrderId: '', Status: 0, SendOfferRole: 0, DeliveryTime: 0 },
    SourceOrder: { OrderId: '' },
    RentTransferOrder: { CurrentRole: 0, OrderNum: '' },
    ArbitrationInfo: { OrderId: '' },
  };
  const [without, ...withEmpty] = [none, empty, blank].map((fields) => {
    const read = readLease(readFields(order({ ...fields, ...more })));
    return [renter, owner].map((role) => [
      viewLease(read, role, NOW, t),
      isOfferDue(read, role, NOW),
      leaseFacts(read, role, true, t),
    ]);
  });
  expect(withEmpty).toEqual([without, without]);
  expect(viewLease(readLease(order({ ...more, ...empty })), owner, NOW, t).title).toMatch(/^os_/);
});

test('an owner takes back an item whose lease was set back, whatever its sublet says', () =>
  expect(buttonsOf({ ...sub({}), ...sentBack, ResetStatus: S.returning }, owner)).toBe('acceptPrice'));

test('a renter can cancel once the owner is late, also with the page open all the time', () => {
  const waiting = order({
    SendOfferRole: 2,
    PayTime: '2027-01-15 15:00:00',
    SellerNotSendOfferCancelOrderTime: 3600,
  });
  const paid = Date.parse('2027-01-15T15:00:00+08:00') / 1000;
  const at = (now: number) => isOwnerLate({ ...waiting, DeliveryTime: paid }, renter, 100, now);
  expect([at(paid + 3600), at(paid + 3601)]).toEqual([false, true]);
  expect(withLateOwner([], waiting, NOW)).toEqual(['cancelOrder', 'reminder']);

  const sent = order({ ProgressStatus: P.toAccept, SendOfferAfterCancelTotalTime: 60, SendOfferAfterCancelExpiry: 20 });
  expect([86, 85, 84].map((left) => isOwnerLate(sent, renter, left, NOW))).toEqual([false, false, true]);
  expect(isOwnerLate(sent, owner, 10, NOW)).toBe(false);
});

test('the page asks whoever has sent the offer to confirm it on Steam', () => {
  const sent = order({ ProgressStatus: P.sendUnconfirmed, SendOfferRole: 2 });
  expect(viewLease(sent, owner, NOW, t).line?.stateText).toBe('sale_wait_make_sure_steam');
  expect(viewLease(sent, renter, NOW, t).line?.stateText).toBe('sale_wait_other_send_offer');
});

test.each([S.handOver, S.running, S.returning])(
  'in state %i the page says that the platform checks the order',
  (Status) =>
    expect(viewLease(order({ Status, ProgressStatus: P.pending }), renter, NOW, t).tip).toBe('ob_order_pending_tip'),
);
