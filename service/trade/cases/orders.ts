import { CaseOrderState, ItemState } from '@/screens/box/api';
import { refuse } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { later, plan } from '@service/core/later';
import { inYuan } from '@service/records/records';
import type { Demo, SteamAccount, User, World } from '@service/world';
import type { Asset } from '@service/world/assets';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, hour, minute } from '@service/world/time';
import { caseOwnerOf, depositOf, noteDeposit } from './owners';
import { dropsOf, isOnSale, openCase, releaseCases, type CaseSet } from './sets';
import { inform, quoted } from '../news';
import { PROTECTION } from '../orders/delivery';
import { offerSources, type SteamOffer } from '../steamOffers';
import { Flow, passOn, payIn, settle } from '../wallets';
import { accountUses } from '../accountUses';

/** A purchase of cases, which the platform opens. Money in fen. */
export interface CaseOrder {
  num: string;
  buyer: User;
  set: CaseSet;
  count: number;
  /** The price of one case. */
  price: number;
  /** The account that gets items that aren't retrieved in time. */
  receiver: SteamAccount | undefined;
  state: CaseOrderState;
  at: number;
  /** Until when it can be paid. */
  until: number;
  way?: number;
  reason?: Name;
  /** 0 in the queue, 100 being opened, 200 some are open, 900 all are. */
  stage: 0 | 100 | 200 | 900;
  /** When the cases are opened. */
  startsAt: number;
  /** Drawn once, when it is paid. */
  drawn: Asset[];
  /** What has come out so far, in the order of `drawn`. */
  items: CaseItem[];
}

type ItemStage = (typeof ItemState)[keyof typeof ItemState];

/** An item from a case, which the platform keeps until it is retrieved. */
export interface CaseItem {
  id: string;
  order: CaseOrder;
  asset: Asset;
  state: ItemStage;
  /** When this stage ends by itself. */
  until?: number;
  delivery?: CaseDelivery;
  /** What the owner, who hasn't sent it, has paid the buyer on top of its price. */
  penalty?: number;
}

/** Whoever receives an item: an account on the platform, or anybody else on Steam. */
export interface Receiver {
  name: string;
  avatar: string;
  tradeLink: string;
  account?: SteamAccount;
}

/** The items of one owner's account that were retrieved together: one trade offer on Steam. */
interface CaseDelivery {
  id: string;
  from: SteamAccount;
  to: Receiver;
  items: CaseItem[];
  /** When the offer was made, or will be. */
  at: number;
}

const random = randomFrom(`cases ${Date.now()}`);
export const newNumber = (): string => random.digits(18);

export const demo: Demo<Map<string, CaseOrder>> = {};
/** By number, the oldest first. */
export const caseOrdersOf = (world: World): Map<string, CaseOrder> => world.part('case orders', () => new Map(), demo);

export const deliveriesOf = (world: World): CaseDelivery[] => [
  ...new Set([...caseOrdersOf(world).values()].flatMap(({ items }) => items.flatMap(({ delivery }) => delivery ?? []))),
];

const PAY_TIME = 10 * minute;
const KEPT = day;
const OWNER_TIME = hour;
const TRADER_TIME = 6_000;
const ACCEPTING = minute / 2;
const RESENDING = 4_000;
const BEING_OPENED = 3_500;

/** An order that nobody knows of yet. */
export const draftCaseOrder = (
  details: Pick<CaseOrder, 'buyer' | 'set' | 'count' | 'receiver'> & Partial<CaseOrder>,
): CaseOrder => ({
  num: newNumber(),
  price: details.set.price,
  state: CaseOrderState.unpaid,
  at: Date.now(),
  until: Date.now() + PAY_TIME,
  stage: 0,
  startsAt: 0,
  drawn: [],
  items: [],
  ...details,
});

/** Tells its buyer, and the owner of the cases. */
const tellBoth = ({ buyer, set }: CaseOrder): void => hub.tell(buyer, set.owner);

/** The one way to change an order: both sides are told. */
function moveCaseOrder(
  order: CaseOrder,
  changes: Partial<Pick<CaseOrder, 'state' | 'stage' | 'startsAt' | 'reason'>>,
): void {
  Object.assign(order, changes);
  tellBoth(order);
}

/** Holds its stock until it is paid or has run out. */
export function placeCaseOrder(world: World, order: CaseOrder): void {
  caseOrdersOf(world).set(order.num, order);
  order.set.stock -= order.count;
  limitPayment(world, order);
}

export const limitPayment = (world: World, order: CaseOrder): void =>
  later(order.until - Date.now(), () => {
    if (order.state !== CaseOrderState.unpaid) return;
    moveCaseOrder(order, { state: CaseOrderState.cancelled, reason: ['超时未支付', 'It wasn’t paid in time'] });
    releaseCases(world, order.set, order.count);
  });

/** The money has arrived. `queue`: how long others are opened first. */
export function payCaseOrder(world: World, order: CaseOrder, queue = 7_000): void {
  if (order.state !== CaseOrderState.unpaid) refuse(300201, ['订单状态已更新', 'This order has moved on']);
  moveCaseOrder(order, { state: CaseOrderState.opening, startsAt: Date.now() + queue });
  if (order.set.cases) world.useUp(order.set, order.set.cases.splice(0, order.count));
  order.drawn = Array.from({ length: order.count }, () => openCase(world, order.set, random));
  later(queue, () => moveCaseOrder(order, { stage: 100 }));
  later(queue + BEING_OPENED, () => {
    moveCaseOrder(order, { stage: 200 });
    takeOut(world, order, Math.ceil(order.count / 2));
  });
  later(queue + 2 * BEING_OPENED, () => {
    takeOut(world, order, order.count);
    moveCaseOrder(order, { stage: 900, state: CaseOrderState.completed });
  });
}

/** The first so many items go to the buyer's cabinet. What their cases cost waits until they are delivered. */
function takeOut(world: World, order: CaseOrder, count: number): void {
  const { set } = order;
  const fresh = order.drawn.slice(order.items.length, count);
  for (const asset of fresh) {
    const item: CaseItem = { id: random.digits(16), order, asset, state: ItemState.pending };
    order.items.push(item);
    world.keep(asset, item);
    passOn(world, order, item, order.price);
    keep(world, item);
    dropsOf(world, set.account).push({ box: set.box, type: asset.type, wear: asset.wear, at: Date.now() });
  }
}

/** The one way to change an item's stage: both sides are told. `time`: after which it ends by itself. */
export function enter(item: CaseItem, state: ItemStage, time?: number, then = () => {}): void {
  const until = time === undefined ? undefined : Date.now() + time;
  Object.assign(item, { state, until });
  tellBoth(item.order);
  plan(item, until ?? Infinity, then);
}

export const receiverOf = (account: SteamAccount): Receiver => ({
  name: account.name,
  avatar: account.avatar,
  tradeLink: account.tradeLink,
  account,
});

/** In the cabinet, until it is retrieved or goes to the order's account by itself. */
export function keep(world: World, item: CaseItem, time = KEPT): void {
  item.delivery = undefined;
  enter(item, ItemState.pending, time, () => {
    const account = item.order.receiver ?? item.order.buyer.accounts[0];
    if (account) retrieve(world, [item], receiverOf(account));
    else keep(world, item);
  });
}

/** Asks the owners to send items that are in the cabinet. `time`: for demonstration, how long they take. */
export function retrieve(world: World, items: readonly CaseItem[], to: Receiver, time?: number): void {
  for (const from of new Set(items.map(({ order }) => order.set.account))) {
    const own = items.filter(({ order }) => order.set.account === from);
    const delivery: CaseDelivery = { id: newNumber(), from, to, items: own, at: Date.now() };
    for (const item of own) {
      item.delivery = delivery;
      enter(item, ItemState.toSend, time ?? OWNER_TIME, () => voidItem(world, item));
    }
    if (time === undefined && world.traders.includes(from.owner))
      later(TRADER_TIME, () => confirmDelivery(world, delivery));
  }
}

const inState = ({ items }: CaseDelivery, state: ItemStage) => items.filter((item) => item.state === state);

/** The owner has sent the offer. */
export function confirmDelivery(world: World, delivery: CaseDelivery, time = ACCEPTING): void {
  for (const item of inState(delivery, ItemState.toSend))
    enter(item, ItemState.toAccept, time, () => acceptDelivery(world, delivery));
}

/** The items change hands. Steam protects the trade for a while. */
function acceptDelivery(world: World, delivery: CaseDelivery): void {
  const { account } = delivery.to;
  for (const item of inState(delivery, ItemState.toAccept)) {
    const { asset, order } = item;
    if (account) world.handOver(item, account, Date.now() + 7 * day);
    else world.useUp(item);
    asset.boughtFor = order.price;
    settle(world, item, [[order.set.owner, order.price, { flow: Flow.sale }]]);
    protect(item);
  }
}

export const protect = (item: CaseItem): void =>
  enter(item, ItemState.protected, PROTECTION, () => enter(item, ItemState.done));

/** The owner hasn't sent it in time: the buyer gets the case's price back, and as much again out of the owner's deposit. */
function voidItem(world: World, item: CaseItem): void {
  const { buyer, price, set } = item.order;
  const penalty = Math.min(price, depositOf(world, set.owner));
  item.penalty = penalty;
  enter(item, ItemState.void);
  // Its owner still has it.
  world.release(item);
  passOn(world, caseOwnerOf(world, set.owner), item, penalty);
  noteDeposit(world, set.owner, -penalty, ['超时未发货赔付', 'Late delivery']);
  settle(world, item, [
    [buyer, price, { flow: Flow.refund }],
    [buyer, penalty, { flow: Flow.compensation }],
  ]);
  const [zh, en] = quoted(item.asset.type.name);
  const [back, more] = [price, penalty].map(inYuan);
  const title: Name = ['箱主未按时发货', 'An item from a case wasn’t sent'];
  inform(world, buyer, title, [
    `箱主未按时发送${zh}，已退回开箱款${back}${penalty ? `，并赔付${more}` : ''}`,
    `The owner didn’t send ${en} in time. You got back ${back} for its case${penalty ? `, and ${more} on top` : ''}.`,
  ]);
  inform(world, set.owner, title, [
    `您未按时发送${zh}，开箱款${back}已退回买家${penalty ? `，并从您的保证金中赔付${more}` : ''}`,
    `You didn’t send ${en} in time. The buyer got back ${back}${penalty ? `, and ${more} out of your deposit` : ''}.`,
  ]);
}

/** Nobody pays so many times what a case costs unopened. */
const TOO_DEAR = 2;

/** Within a minute, a trader opens some of a user's cases, and retrieves what comes out. */
export const attractTrader = (world: World, set: CaseSet): void =>
  later(random.between(10, 40) * 1000, () => {
    if (!isOnSale(world, set) || set.price > TOO_DEAR * set.box.type!.price) return;
    const buyer = random.pick(world.traders);
    const receiver = buyer.accounts[0]!;
    const count = Math.min(set.stock, Math.max(set.minimum, random.whole(1, 4)));
    const order = draftCaseOrder({ buyer, set, count, receiver, way: -1 });
    placeCaseOrder(world, order);
    payIn(world, order, buyer, order.price * count);
    payCaseOrder(world, order);
    later(25_000, () => retrieve(world, order.items, receiverOf(receiver)));
  });

/** Seconds left in an item's stage. The minutes of protection count as the seven days that they stand for. */
export function secondsLeft({ state, until }: CaseItem): number {
  const left = Math.max(0, (until ?? 0) - Date.now());
  return Math.ceil((state === ItemState.protected ? (left / PROTECTION) * 7 * day : left) / 1000);
}

offerSources.push((world, account) =>
  deliveriesOf(world).flatMap((delivery): SteamOffer[] => {
    const isOurs = delivery.from === account;
    const items = inState(delivery, isOurs ? ItemState.toSend : ItemState.toAccept);
    if (!items.length || delivery.at > Date.now() || (!isOurs && delivery.to.account !== account)) return [];
    const types = items.map(({ asset }) => asset.type);
    return [
      {
        id: delivery.id,
        partner: isOurs ? delivery.to.account : delivery.from,
        isOurs,
        isToConfirm: isOurs,
        gives: isOurs ? types : [],
        receives: isOurs ? [] : types,
        since: delivery.at,
        agree: () => (isOurs ? confirmDelivery : acceptDelivery)(world, delivery),
        // Declined by the buyer, the items are in the cabinet again. The owner of the cases still owes them: the platform makes a new offer.
        decline: () => {
          if (!isOurs) return items.forEach((item) => keep(world, item));
          Object.assign(delivery, { id: newNumber(), at: Date.now() + RESENDING });
          later(RESENDING, () => hub.tell(account.owner));
        },
      },
    ];
  }),
);

accountUses.push((world) =>
  [...caseOrdersOf(world).values()].flatMap(({ state, receiver, items }) => [
    state === CaseOrderState.unpaid || state === CaseOrderState.opening ? receiver : undefined,
    ...items
      .filter((item) => item.state < ItemState.protected)
      .map(({ delivery }) => (delivery ? delivery.to.account : receiver)),
  ]),
);
