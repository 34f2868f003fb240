import { CaseOrderState, ItemState } from '@/screens/box/api';
import { demoPhone, type World } from '@service/world';
import { rollAsset } from '@service/world/assets';
import { demoAccount, demoBelongings } from '@service/world/demoAccounts';
import { randomFrom } from '@service/world/random';
import { stockCases } from '@service/world/stocking';
import { day, hour, minute } from '@service/world/time';
import { boxesOf } from './boxes';
import {
  confirmDelivery,
  demo as ordersDemo,
  draftCaseOrder,
  enter,
  keep,
  limitPayment,
  payCaseOrder,
  protect,
  receiverOf,
  retrieve,
  type CaseItem,
  type CaseOrder,
} from './orders';
import { caseOwnerOf, DEPOSIT, noteDeposit } from './owners';
import { caseSetsOf, demo as marketDemo, drawType, openCase, type CaseSet } from './sets';
import { levels, trustOf } from '../trust';
import { payIn } from '../wallets';

export const caseOwnerPhone = demoAccount('13800138006', [
  '武器箱箱主：两个 Steam 账号，有在售套箱和待发货的饰品',
  'offers weapon cases from two Steam accounts, and has items to deliver',
]);

demoBelongings.set(caseOwnerPhone, (world, user) => {
  const second = world.bind(user, '76561199100000001');
  second.name = '箱子仓库';
  for (const account of user.accounts) {
    account.guarded = true;
    stockCases(world, account, randomFrom(`${world.seed} cases ${account.steamId}`));
  }
  trustOf(world, user).level = levels[2]!;
  const owner = caseOwnerOf(world, user);
  owner.isOwner = true;
  payIn(world, owner, user, DEPOSIT);
  noteDeposit(world, user, DEPOSIT, ['缴纳保证金', 'Paid in']);
  owner.movements[0]!.at = world.start - 12 * day;
});

/** What the demo owner offers. */
function demoCaseSets(world: World): CaseSet[] {
  const owner = world.userByPhone(caseOwnerPhone);
  const random = randomFrom(`${world.seed} own case sets`);
  const boxes = boxesOf(world).filter(({ kind }) => kind === 'case');
  return [2, 1, 0].map((place, at): CaseSet => {
    const box = boxes[place]!;
    const account = owner.accounts[at % 2]!;
    const stock = [46, 80, 7][at]!;
    const set: CaseSet = {
      num: random.digits(12),
      owner,
      account,
      box,
      price: Math.round(box.type!.price * 1.03),
      minimum: [1, 5, 10][at]!,
      stock,
      cases: Array.from({ length: stock }, () => rollAsset(box.type!, account, random, world.extras)),
      since: world.start - (at + 2) * 7 * hour,
    };
    for (const asset of set.cases!) world.keep(asset, set);
    return set;
  });
}

const minimums = [1, 1, 1, 5, 10, 10, 20, 50];
const SETS = 60;

marketDemo.begin = (world, { sets, drops }) => {
  const random = randomFrom(`${world.seed} case sets`);
  const boxes = boxesOf(world).filter(({ kind }) => kind === 'case' || kind === 'capsule');
  /** What the account has opened before. */
  const remember = ({ account, box }: CaseSet) => {
    const own = drops.get(account.steamId) ?? [];
    const count = random.whole(40, 260);
    for (let place = 0; place < count; place++) {
      const type = drawType(world, box, random);
      // A good part of it today.
      const age = random.chance(0.3) ? random.between(0, 20 * hour) : random.between(day, 30 * day);
      own.push({ box, type, at: world.start - age, wear: type.wear && random.between(...type.wear) });
    }
    drops.set(
      account.steamId,
      own.sort((one, other) => one.at - other.at),
    );
  };
  const all = Array.from({ length: SETS }, (_, at): CaseSet => {
    const owner = world.traders[(at * 7) % world.traders.length]!;
    const account = random.pick(owner.accounts);
    const box = boxes[at % boxes.length]!;
    const minimum = random.pick(minimums);
    const set: CaseSet = {
      num: random.digits(12),
      owner,
      account,
      box,
      price: Math.round(box.type!.price * random.between(0.98, 1.12)),
      minimum,
      // Some have less than their minimum left: these are sold whole.
      stock: minimum > 1 && random.chance(0.2) ? random.whole(1, minimum - 1) : minimum + random.whole(2, 320),
      since: world.start - random.whole(5, 9 * 24 * 60) * minute,
    };
    remember(set);
    return set;
  });
  const own = demoCaseSets(world);
  own.forEach(remember);
  for (const set of [...all, ...own]) sets.set(set.num, set);
};

/** The first user has orders in every state, and items in every stage. */
function demoCaseOrders(world: World): CaseOrder[] {
  const buyer = world.userByPhone(demoPhone);
  const receiver = buyer.accounts[0]!;
  const random = randomFrom(`${world.seed} case orders`);
  const sets = [...caseSetsOf(world).values()];
  const now = Date.now();
  const order = (place: number, count: number, age: number, more: Partial<CaseOrder> = {}) =>
    draftCaseOrder({
      buyer,
      receiver,
      set: sets[place]!,
      count,
      num: random.digits(18),
      at: now - age,
      way: -1,
      ...more,
    });

  const cancelled = order(9, 5, 50 * hour, {
    state: CaseOrderState.cancelled,
    reason: ['超时未支付', 'It wasn’t paid in time'],
    way: undefined,
  });

  const opened = (set: CaseSet, place: number, count: number, age: number): CaseOrder => {
    const done = order(place, count, age, { state: CaseOrderState.completed, stage: 900 });
    done.drawn = Array.from({ length: count }, () => openCase(world, set, random));
    done.items = done.drawn.map((asset): CaseItem => ({
      id: random.digits(16),
      order: done,
      asset,
      state: ItemState.pending,
    }));
    return done;
  };
  const waiting = opened(sets[6]!, 6, 24, 3 * hour);
  waiting.items.forEach((item, place) => keep(world, item, (21 * 60 - place) * minute));

  const delivered = opened(sets[1]!, 1, 8, 26 * hour);
  const [late, due, toSend, toAccept, safe, ...done] = delivered.items;
  enter(late!, ItemState.void);
  // Its owner is about to miss the deadline.
  retrieve(world, [due!], receiverOf(receiver), 2 * minute);
  retrieve(world, [toSend!], receiverOf(receiver), 40 * minute);
  retrieve(world, [toAccept!], receiverOf(receiver), 40 * minute);
  confirmDelivery(world, toAccept!.delivery!, 30 * minute);
  protect(safe!);
  for (const item of done) enter(item, ItemState.done);
  for (const item of [...waiting.items, due!, toSend!, toAccept!]) world.keep(item.asset, item);
  for (const item of [late!, safe!, ...done])
    item.delivery = { id: random.digits(18), from: sets[1]!.account, to: receiverOf(receiver), items: [item], at: now };

  const opening = order(12, 10, 2 * minute);
  payCaseOrder(world, opening, 15 * minute);

  const place = sets.findIndex(({ minimum, stock }, at) => at > 12 && minimum > 1 && minimum <= stock);
  const held = sets[place]!;
  const unpaid = order(place, held.minimum, 9 * minute, { until: now + minute, way: undefined });
  held.stock -= unpaid.count;
  limitPayment(world, unpaid);

  return [cancelled, delivered, waiting, opening, unpaid, ...soldByOwner(world)];
}

/** What traders have bought from the demo owner: some of it is to be sent. Whoever looks at the demo has most of an hour for that. */
function soldByOwner(world: World): CaseOrder[] {
  const random = randomFrom(`${world.seed} sold cases`);
  const owner = world.userByPhone(caseOwnerPhone);
  const sets = [...caseSetsOf(world).values()].filter((set) => set.owner === owner);
  return [45, 50, 55, 0].map((minutes, place) => {
    const buyer = world.traders[place * 5 + 3]!;
    const receiver = buyer.accounts[0]!;
    const set = sets[place % sets.length]!;
    const drawn = Array.from({ length: 3 - (place % 2) }, () => openCase(world, set, random));
    const order = draftCaseOrder({
      buyer,
      receiver,
      set,
      count: drawn.length,
      num: random.digits(18),
      at: Date.now() - (place * 9 + 1) * hour,
      way: -1,
      state: CaseOrderState.completed,
      stage: 900,
      drawn,
    });
    order.items = drawn.map((asset) => ({ id: random.digits(16), order, asset, state: ItemState.pending }));
    retrieve(world, order.items, receiverOf(receiver), (minutes || 60) * minute);
    // One delivery is over, but for an item that Steam still protects.
    if (!minutes)
      order.items.forEach((item, at) => {
        if (at) enter(item, ItemState.done);
        else protect(item);
      });
    else for (const item of order.items) world.keep(item.asset, item);
    return order;
  });
}

ordersDemo.begin = (world, orders) => {
  const all = demoCaseOrders(world);
  for (const order of all) orders.set(order.num, order);
  // They were paid before the start.
  for (const order of all) {
    const { state, buyer, price, count, items } = order;
    if (state === CaseOrderState.opening) payIn(world, order, buyer, price * count);
    for (const item of items) if (world.isFor(item)) payIn(world, item, buyer, price);
  }
};
