import {
  cancelOrder as cancelCall,
  getOfferStatus,
  getOrder,
  getOrdersToDeliver,
  getOrderStates,
  getOrderTimes,
  getTransactionPrompt,
  OrderState,
  remindPartner,
  TradeType,
} from '@/core/api/orders';
import { LeaseState } from '@/core/api/rentOrders';
import { getTradePartner, refreshTradePartner } from '@/core/api/tradeOffers';
import { payCalls } from '@/screens/cashdesk/api';
import { reportReversal } from '@/screens/orders/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { fen, inYuan, say } from '@service/records/records';
import { findRental } from '@service/trade/accountRentals/accountRentals';
import { counterOfferState } from '@service/trade/orders/counterOffers';
import {
  dueOf,
  isOpen,
  isRestDue,
  orderFor,
  ordersOf,
  toDeliver,
  whoseTurn,
  type Order,
} from '@service/trade/orders/orders';
import { cancelOrder, gone, movedOn, payOrder, payRest, soldOnTo } from '@service/trade/orders/delivery';
import {
  deliveryRecord,
  orderRecord,
  partnerOf,
  PATIENCE,
  stateRecord,
  steamProfile,
  timesRecord,
} from '@service/trade/orders/records';
import { takenBack } from '@service/trade/orders/endings';
import { remind } from '@service/trade/orders/traders';
import { payable, type Bill } from '@service/trade/payments';
import { overtimeOf } from '@service/trade/leases/delivery';
import {
  rentOrderFor,
  rentOrdersOf,
  rentsToHandOver,
  whoseRentTurn,
  type RentOrder,
} from '@service/trade/leases/leases';
import { rentDeliveryRecord, rentPartnerOf, rentTimes } from '@service/trade/leases/records';
import { remindOfRent } from '@service/trade/leases/traders';
import { Flow } from '@service/trade/wallets';
import type { Asset } from '@service/world';
import type { Name } from '@service/world/terms';
import { receiverOf } from '../cashdesk/purchases';
import { matchesWords } from '../home/market';

/** One order, for its buyer and its seller. */

/** Some calls are about orders of every kind. */
const isRent = (num: string, { world }: SignedVisit) => rentOrdersOf(world).has(num);

serveSignedIn(getOrder, ({ OrderId }, visit) => orderRecord(orderFor(visit, OrderId), visit));
serveSignedIn(getOrderStates, ({ orderIds, queryType }, visit) =>
  orderIds.map((num) => (queryType === '1' ? counterOfferState(num, visit) : stateRecord(orderFor(visit, num), visit))),
);
serveSignedIn(getOrderTimes, (numbers, visit) =>
  numbers.map((num) => (isRent(num, visit) ? rentTimes(rentOrderFor(visit, num)) : timesRecord(orderFor(visit, num)))),
);
serveSignedIn(getOfferStatus, (numbers, visit) =>
  numbers.map((num) => {
    const state = (isRent(num, visit) ? rentOrderFor : orderFor)(visit, num).isOffered ? 1 : 0;
    return { Status: state, State: state };
  }),
);

const profile = ({ orderId }: { orderId: string }, visit: SignedVisit) =>
  steamProfile(
    isRent(orderId, visit)
      ? rentPartnerOf(rentOrderFor(visit, orderId), visit)
      : partnerOf(orderFor(visit, orderId), visit),
  );
serveSignedIn(getTradePartner, profile);
serveSignedIn(refreshTradePartner, profile);

serveSignedIn(getOrdersToDeliver, ({ SteamGameId, PageIndex, PageSize, GoodsName = '' }, visit) => {
  const { world, user } = visit;
  const isFound = ({ type }: Asset) => type.game === String(SteamGameId) && matchesWords(type, GoodsName);
  const found = [
    ...rentsToHandOver(world, user)
      .filter(({ asset }) => isFound(asset))
      .map((lease) => rentDeliveryRecord(lease, visit)),
    ...toDeliver(world, user)
      .filter(({ listing }) => isFound(listing.asset))
      .map((order) => deliveryRecord(order, visit)),
  ];
  const start = (PageIndex - 1) * PageSize;
  return { TotalRecord: found.length, PageResult: found.slice(start, start + PageSize) };
});

const promptsOf = (isOwnTurn: boolean): Partial<Record<OrderState, (Name | false)[]>> => ({
  [OrderState.toSend]: [
    !isOwnTurn && [
      '报价只会由订单中的Steam账号发出。如有陌生人发来其他报价，请勿接受。',
      'The offer comes from the Steam account of this order alone. Never accept one from anybody else.',
    ],
    [
      '超过约定时间未发货，买家可提醒卖家或取消订单，货款原路退回。',
      'If it takes too long, the buyer can remind the seller or cancel, and gets all the money back.',
    ],
  ],
  [OrderState.toAccept]: [
    isOwnTurn && [
      '接受前请核对饰品与对方的Steam信息。',
      'Check the item and the other party’s profile before you accept.',
    ],
  ],
  [OrderState.unpaid]: [['逾期未支付，订单将自动取消。', 'An order that isn’t paid in time is cancelled.']],
  [OrderState.preSale]: [
    [
      '饰品处于交易冷却中，冷却结束后由卖家发货。',
      'Steam doesn’t let the item go yet. It is delivered as soon as it can be traded.',
    ],
    ['买家在此期间取消订单，将扣除定金。', 'A buyer who cancels meanwhile loses the deposit.'],
  ],
  [OrderState.settling]: [
    [
      'Steam交易保护期内，交易可被撤回。保护期结束后货款结算给卖家。',
      'While Steam protects the trade, it can be reversed. The seller gets the money after that.',
    ],
  ],
});

const returnInTime: Name = [
  '请在归还截止时间前归还。逾期每天按两倍租金计费。',
  'Return it before the deadline. Each day after that costs twice the rent.',
];

const rentPromptsOf = (isRenter: boolean, isOwnTurn: boolean): Partial<Record<LeaseState, (Name | false)[]>> => ({
  [LeaseState.unpaid]: [['逾期未支付，订单将自动取消。', 'An order that isn’t paid in time is cancelled.']],
  [LeaseState.handOver]: [
    !isOwnTurn && [
      '报价只会由订单中的Steam账号发出。如有陌生人发来其他报价，请勿接受。',
      'The offer comes from the Steam account of this order alone. Never accept one from anybody else.',
    ],
    ['租期从饰品到账时开始计算。', 'The lease begins when the item has arrived.'],
  ],
  [LeaseState.running]: [
    isRenter && returnInTime,
    ['提前归还不退还剩余租金。', 'The rent isn’t refunded when it is returned early.'],
  ],
  [LeaseState.returning]: [isRenter && returnInTime],
  [LeaseState.overdue]: [
    ['超时三天仍未归还，将视为违约并扣除押金。', 'After three days this counts as a default, and the deposit is lost.'],
  ],
});

/** What a late return costs, or has cost. */
function lateFee(lease: RentOrder): Name[] {
  const { state, security, waived = -overtimeOf(lease) } = lease;
  const isDue = state === LeaseState.overdue || state === LeaseState.returned;
  if (!isDue || waived >= 0) return [];
  const fee = inYuan(-waived);
  return security === '301'
    ? [
        [
          `超时费用${fee}，与租金一并支付给出租方。`,
          `For being late the renter pays ${fee} to the owner, with the rent.`,
        ],
      ]
    : [[`超时费用${fee}，从押金中扣除，支付给出租方。`, `For being late ${fee} of the deposit goes to the owner.`]];
}

const drawLines = (lines: readonly (Name | false)[], visit: SignedVisit) =>
  lines
    .filter((line) => line !== false)
    .map((line, at) => `<p>${at + 1}. ${say(line, visit)}</p>`)
    .join('');

const accountPrompt: Name[] = [
  ['解锁码仅限本人使用，请勿泄露。', 'The unlock code is for you alone: don’t pass it on.'],
  ['请勿修改账号资料，也不要使用外挂。', 'Leave the account’s data as they are, and use no cheats.'],
];

/** A resale that isn't sold yet has no order: its listing's number comes instead. */
serveSignedIn(getTransactionPrompt, ({ OrderId }, visit) => {
  const { user, world } = visit;
  const lease = rentOrdersOf(world).get(OrderId);
  if (lease) {
    const lines = rentPromptsOf(lease.renter === user, whoseRentTurn(lease) === user)[lease.state] ?? [];
    return { Content: drawLines([...lateFee(lease), ...lines], visit) };
  }
  if (findRental(world, OrderId)) return { Content: drawLines(accountPrompt, visit) };
  const order = [...ordersOf(world).values()].find(({ num, resale }) => num === OrderId || resale?.num === OrderId);
  const lines = promptsOf(!!order && whoseTurn(order) === user)[order?.state ?? OrderState.preSale] ?? [];
  return { Content: drawLines(lines, visit) };
});

const noNeed = () => refuse(1100102, ['当前订单无需提醒', 'There is nothing to remind them of']);

serveSignedIn(remindPartner, ({ OrderId }, visit) => {
  if (isRent(OrderId, visit)) {
    const lease = rentOrderFor(visit, OrderId);
    if ([undefined, visit.user].includes(whoseRentTurn(lease))) noNeed();
    remindOfRent(visit.world, lease);
    return true;
  }
  const order = orderFor(visit, OrderId);
  if (!whoseTurn(order) || whoseTurn(order) === visit.user) noNeed();
  remind(visit.world, order);
  return true;
});

const sellersReasons: Record<string, Name> = {
  1: ['买家要求取消订单，货款已退回买家', 'The buyer asked to cancel. The buyer was refunded'],
  2: ['卖家不想出售，货款已退回买家', 'The seller no longer wants to sell. The buyer was refunded'],
  3: ['卖家库存中已无该饰品，货款已退回买家', 'The seller no longer has the item. The buyer was refunded'],
  4: [
    '买家Steam账号交易受限，无法收货，货款已退回',
    'The buyer’s Steam account can’t receive items. The buyer was refunded',
  ],
};
const buyersFaults = ['1', '4'];
/** Orders of furnaces, whose sellers give no reason. */
const ofFurnaces: readonly number[] = [TradeType.furnaceSale, TradeType.furnaceGift];
const noReason: Name = ['卖家已取消订单，货款已退回买家', 'Cancelled by the seller. The buyer was refunded'];

serveSignedIn(cancelCall, ({ OrderId, cancelType }, visit) => {
  const { world, user } = visit;
  const order = orderFor(visit, OrderId);
  const isBuyer = order.buyer === user;
  if (order.state === OrderState.preSale) {
    if (isBuyer && soldOnTo(world, order))
      refuse(1100102, ['该饰品已转售，不能取消订单', 'You have sold this item on, and can’t cancel it']);
    const reason: Name = isBuyer
      ? ['买家已取消订单，货款已退回买家', 'Cancelled by the buyer, who was refunded']
      : noReason;
    cancelOrder(world, order, { reason, fault: isBuyer ? 'buyer' : 'seller' });
    return true;
  }
  const waited = Date.now() - order.since;
  const turn = whoseTurn(order) ?? movedOn();
  if (isBuyer && (turn === user || waited < PATIENCE))
    refuse(1100102, ['卖家仍在发货时间内，暂不能取消', 'The seller still has time to deliver']);
  const reason: Name = isBuyer
    ? ['卖家未及时发货，买家已取消，货款已退回', 'The seller was late, so the buyer cancelled and was refunded']
    : ofFurnaces.includes(order.tradeType)
      ? noReason
      : (sellersReasons[String(cancelType)] ?? refuse(500, ['请选择取消原因', 'Please say why']));
  // The buyer of a pre-sale would lose the deposit by the seller's word alone: there, either side gets back what is theirs.
  const blamed = order.preSale ? undefined : 'buyer';
  const fault = !isBuyer && buyersFaults.includes(String(cancelType)) ? blamed : 'seller';
  cancelOrder(world, order, { reason, fault });
  return true;
});

/** The platform compensates the buyer of an item that was taken back. */
serveSignedIn(reportReversal, ({ OrderNum }, visit) => {
  const order = orderFor(visit, OrderNum);
  if (order.buyer !== visit.user || order.state !== OrderState.settling || !order.isReversed) return { flag: false };
  order.isClaimed = true;
  cancelOrder(visit.world, order, takenBack);
  return { flag: true };
});

/** The two parts of a pre-sale's price: 1 the deposit, 2 the rest. */
const REST = 2;

/** A pre-sale that its buyer can pay now, or pay the rest of. */
function bill(
  num: string,
  visit: SignedVisit,
  isRest: boolean,
  amountOf: (order: Order) => number,
): Bill & { response: { OrderNum: string } } {
  const order = orderFor(visit, num);
  const isDue = isRest ? isRestDue(order) && !isOpen(order) && order.state !== OrderState.cancelled : isOpen(order);
  if (order.buyer !== visit.user || !order.preSale || !isDue) gone();
  return {
    amount: [[order, amountOf(order)]],
    paid: (way) => {
      (isRest ? payRest : payOrder)(visit.world, order);
      order.way = way;
    },
    reason: { flow: Flow.purchase, order: { num, tradeType: order.tradeType, role: 'buyer' } },
    response: { OrderNum: num },
  };
}

payable(payCalls.finalAmountOrderPay, ({ OrderId, PayFrom }, visit) =>
  bill(OrderId, visit, Number(PayFrom) === REST, dueOf),
);

payable(payCalls.fullPaymentPreSaleOrders, ({ OrderId, Price, SteamID }, visit) => {
  const receiver = receiverOf({ SteamID }, visit);
  const whole = bill(OrderId, visit, false, ({ price }) => (fen(Price) === price ? price : gone()));
  return {
    ...whole,
    paid: (way) => {
      whole.paid(way);
      const order = orderFor(visit, OrderId);
      order.receiver = receiver;
      if (isRestDue(order)) payRest(visit.world, order);
    },
  };
});
