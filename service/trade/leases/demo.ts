import { LeaseState, LeaseStep, type LeaseSecurity } from '@/core/api/rentOrders';
import { OrderState, TradeType } from '@/core/api/orders';
import { demoPhone, type Asset, type User, type World } from '@service/world';
import { rollAsset } from '@service/world/assets';
import { demoAccount } from '@service/world/demoAccounts';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, hour, minute } from '@service/world/time';
import { ordersOf } from '../orders/orders';
import { arbitrated } from './delivery';
import { demo, isLet, limitTime, wholeRentOf, type RentOrder } from './leases';
import { payIn } from '../wallets';

const S = LeaseState;
const P = LeaseStep;

/** What a lease of the first user has besides its state. Times in days. */
interface Sample {
  state: LeaseState;
  step?: LeaseStep;
  sender?: RentOrder['sender'];
  security?: LeaseSecurity;
  /** Since when it runs, and how long it lasts. */
  ran?: number;
  days?: number;
  coolDown?: number;
  isUnsigned?: boolean;
  mark?: RentOrder['mark'];
  /** The order of the renter who takes it over. */
  sublet?: Sample;
  account?: number;
  reason?: Name;
  mayBeSublet?: boolean;
}

const noLogin = { account: 1 };

/** Whoever has three past leases is no new renter, and reads less before the next. */
const rented: Sample[] = [
  { state: S.unpaid },
  { state: S.handOver, step: P.toSend, sender: 'renter' },
  { state: S.handOver, step: P.toSend, sender: 'owner' },
  { state: S.handOver, step: P.toAccept, sender: 'owner', security: '302' },
  { state: S.handOver, step: P.toSend, sender: 'owner', coolDown: 3 },
  { state: S.handOver, step: P.toSend, sender: 'renter', security: '301', isUnsigned: true },
  { state: S.running, step: P.plain, ran: 4, security: '301', mayBeSublet: true },
  { state: S.running, step: P.plain, ran: 9, days: 22 },
  { state: S.running, step: P.protected, ran: 0 },
  {
    state: S.running,
    step: P.plain,
    ran: 12,
    days: 30,
    mark: 1,
    mayBeSublet: true,
    sublet: { state: S.handOver, step: P.toSend, sender: 'owner' },
  },
  { state: S.returning, step: P.toAccept, ran: 8, days: 8 },
  { state: S.returning, step: P.plain, ran: 8, days: 8, ...noLogin },
  { state: S.overdue, step: P.plain, ran: 10, days: 8, ...noLogin },
  { state: S.arbitration, ran: 14, days: 10 },
  { state: S.returned, ran: 30, days: 8 },
  { state: S.boughtOut, ran: 26, days: 15 },
  {
    state: S.cancelled,
    reason: [
      '出租方未在规定时间内发送报价，款项已退回',
      'The owner didn’t send the offer in time. Your money is back.',
    ],
  },
  { state: S.handOver, step: P.pending, sender: 'owner' },
  { state: S.running, step: P.plain, ran: 15, days: 40, mark: 2, mayBeSublet: true },
];

const letOut: Sample[] = [
  { state: S.unpaid },
  { state: S.handOver, step: P.toSend, sender: 'owner' },
  { state: S.handOver, step: P.toAccept, sender: 'renter' },
  { state: S.handOver, step: P.toSend, sender: 'renter' },
  { state: S.running, step: P.protected, ran: 0 },
  { state: S.running, step: P.plain, ran: 9, days: 30, mark: 1 },
  { state: S.running, step: P.plain, ran: 9, days: 45 },
  { state: S.returning, step: P.toAccept, ran: 8, days: 8 },
  { state: S.overdue, step: P.plain, ran: 11, days: 9 },
  { state: S.arbitration, ran: 14, days: 10 },
  { state: S.returned, ran: 25, days: 8, reason: arbitrated },
  { state: S.boughtOut, ran: 40, days: 22 },
  { state: S.defaulted, ran: 34, days: 20 },
  { state: S.cancelled, reason: ['租客取消了订单', 'The renter cancelled it'] },
];

const overduePhone = demoAccount('13800138002', [
  '有一件租赁饰品逾期未还，欠违约金',
  'never returned a rented item, owes the penalty, and is reminded of it at each start',
]);

/** The first user has a lease in every state, as its renter and as its owner, and those whose items he offers for transfer. */
function demoRentOrders(world: World): RentOrder[] {
  const random = randomFrom(`${world.seed} rent orders`);
  const user = world.userByPhone(demoPhone);
  const late = world.userByPhone(overduePhone);
  const types = world.types.filter(({ rentable, price }) => rentable && price > 20_000 && price < 300_000).slice(0, 30);
  const now = Date.now();
  const orders: RentOrder[] = [];

  const make = (sample: Sample, owner: User, renter: User, asset?: Asset, after?: RentOrder): RentOrder => {
    const { state, step = P.none, ran, days = 15, account = 0, reason, coolDown = 0 } = sample;
    const from = owner.accounts[owner === user ? account : 0]!;
    const receiver = renter.accounts[renter === user ? account : 0]!;
    const isKept = state === S.boughtOut || state === S.defaulted;
    const item = asset ?? rollAsset(random.pick(types), isKept ? receiver : from, random, world.extras);
    item.tradableAt = coolDown ? now + coolDown * day : 0;
    const startedAt = ran === undefined ? undefined : now - ran * day;
    const endsAt = (startedAt ?? now) + days * day;
    const hasEnded = ([S.returned, S.boughtOut, S.defaulted, S.cancelled, S.arbitration] as LeaseState[]).includes(
      state,
    );
    const isProtected = step === P.protected;
    const until = hasEnded
      ? undefined
      : state === S.running
        ? isProtected
          ? now + 5 * minute
          : endsAt
        : // The rest waits for him half a day, and a contract for an hour.
          item.tradableAt || now + (sample.isUnsigned ? 1 : 12) * hour;
    const price = Math.round(item.type.price * 0.0016);
    const order: RentOrder = {
      num: random.digits(18),
      asset: item,
      owner,
      renter,
      from,
      receiver,
      state,
      step,
      since: (startedAt ?? now) - orders.length * minute,
      until,
      orderedAt: (startedAt ?? now) - orders.length * 7 * minute,
      price,
      days,
      maxDays: Math.max(30, days),
      renewals: [],
      deposit: item.type.price,
      security: sample.security ?? '101',
      discount: 0,
      claim: 1,
      sender: sample.sender ?? 'owner',
      signBy: sample.isUnsigned ? until : undefined,
      startedAt,
      endsAt,
      protectedUntil: isProtected ? until : undefined,
      endedAt: hasEnded && startedAt ? Math.min(endsAt, now - hour) : undefined,
      reason: reason && { renter: reason, owner: reason },
      refund: { [S.returned]: item.type.price, [S.cancelled]: item.type.price + price * days }[state as number],
      onward: sample.mayBeSublet ? { sublet: true, longPrice: 0 } : undefined,
      mark: sample.mark ?? 0,
    };
    if (state === S.defaulted)
      order.penalty = { amount: Math.round(item.type.price * 0.1) + 3 * price, recovered: 0, at: endsAt + day };
    orders.push(order);
    // He had offered it.
    if (owner === user && !asset && isLet(order)) {
      order.listing = {
        num: order.num.slice(0, 12),
        trade: 'rent',
        asset: item,
        seller: owner,
        price,
        deposit: order.deposit,
        rent: { minDays: 8, maxDays: order.maxDays, longPrice: 0, sublet: !!sample.mayBeSublet },
        listedAt: order.orderedAt,
        note: '',
        bargain: false,
        secret: false,
        state: 'sold',
      };
      world.listings.set(order.listing.num, order.listing);
    }
    if (after) world.hold([item], order, after);
    else if (asset) {
      if (item.rent) item.rent.by = order;
      world.hold([item], order);
      world.lend(order);
    } else if (hasEnded && state !== S.arbitration) world.add(item);
    else world.keep(item, order);
    if (sample.sublet) {
      order.sublet = make(sample.sublet, owner, random.pick(world.traders), item, order);
      order.sublet.source = order;
    }
    return order;
  };

  for (const { inventory } of user.accounts)
    for (const asset of inventory) {
      const { lease, deposit = 0 } = asset.rent ?? {};
      if (!lease) continue;
      const { renter, dayPrice: price, days, endsAt } = lease;
      const order = make({ state: S.running, step: P.plain, ran: 0, days }, user, renter, asset);
      const startedAt = endsAt - days * day;
      const began = { startedAt, since: startedAt, orderedAt: startedAt - hour };
      Object.assign(order, { price, deposit, endsAt, until: endsAt, from: asset.account, ...began });
    }
  // Leases that he has taken over.
  for (const { num, tradeType, state, buyer, listing } of ordersOf(world).values())
    if (tradeType === TradeType.rentTransfer && state === OrderState.completed && buyer === user) {
      if (listing.asset.account.owner !== user) world.give(listing.asset, user.accounts[0]!);
      make(
        { state: S.running, step: P.plain, ran: 6, days: 30 },
        user,
        random.pick(world.traders),
        listing.asset,
      ).transfer = {
        num,
        role: 'buyer',
      };
    }
  for (const sample of letOut) make(sample, user, random.pick(world.traders));
  for (const sample of rented) make(sample, random.pick(world.traders), user);
  make({ state: S.defaulted, ran: 20, days: 12 }, random.pick(world.traders), late);
  return orders;
}

demo.begin = (world, orders) => {
  for (const order of demoRentOrders(world)) {
    // They were paid before the start.
    const isPaid = isLet(order) || order.state === S.handOver || order.state === S.arbitration;
    if (isPaid && order.security !== '301') payIn(world, order, order.renter, wholeRentOf(order) + order.deposit);
    limitTime(world, order);
    orders.set(order.num, order);
  }
};
