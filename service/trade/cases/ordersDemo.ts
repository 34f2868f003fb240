/*
 * Builds a demo world's case orders directly in the state they are to show, without playing each
 * through its purchase. Stages that are over are written into the fields; those that should still
 * end by themselves go through the functions of orders.ts, which set `until` and start the timers.
 * Both builders draw from generators keyed with the world's seed, so adding or moving a call to
 * `random` changes what later items get. The orders are returned, not entered into caseOrdersOf
 * here.
 */
import { CaseOrderState, ItemState } from '@/screens/box/api';
import { demoPhone, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { hour, minute } from '@service/world/time';
import {
  confirmDelivery,
  draftCaseOrder,
  keep,
  limitPayment,
  payCaseOrder,
  protect,
  receiverOf,
  retrieve,
  type CaseItem,
  type CaseOrder,
} from './orders';
import { caseOwnerPhone } from './setsDemo';
import { caseSetsOf, openCase, type CaseSet } from './sets';

/** The first user has orders in every state, and items in every stage. */
export function demoCaseOrders(world: World): CaseOrder[] {
  const buyer = world.userByPhone(demoPhone);
  const receiver = buyer.accounts[0]!;
  const random = randomFrom(`${world.seed} case orders`);
  const sets = [...caseSetsOf(world).values()];
  const now = Date.now();
  // `more` is spread last, so an explicit `way: undefined` removes the -1; the two orders that
  // weren't paid use this.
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

  // `set` has to be `sets[place]`: the items are drawn from the one, and the order refers to the
  // other. The order is made first because each item points back to it.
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
  // Bought 3 hours ago and kept for a day, they have 21 hours left, each a minute less than the
  // one before: the last of the 24 has 20 h 37 min.
  waiting.items.forEach((item, place) => keep(world, item, (21 * 60 - place) * minute));

  const delivered = opened(sets[1]!, 1, 8, 26 * hour);
  const [late, due, toSend, toAccept, safe, ...done] = delivered.items;
  late!.state = ItemState.void;
  // Its owner is about to miss the deadline.
  retrieve(world, [due!], receiverOf(receiver), 2 * minute);
  retrieve(world, [toSend!], receiverOf(receiver), 40 * minute);
  // Retrieved in a call of its own, because confirmDelivery moves every toSend item of a delivery:
  // sharing one would take `toSend` along.
  retrieve(world, [toAccept!], receiverOf(receiver), 40 * minute);
  confirmDelivery(world, toAccept!.delivery!, 30 * minute);
  protect(safe!);
  for (const item of done) item.state = ItemState.done;
  // These can still be handed over or released by a later step, so the world has to keep them for
  // their item, as takeOut does.
  for (const item of [...waiting.items, due!, toSend!, toAccept!]) world.keep(item.asset, item);
  // These never went through retrieve, so they get their deliveries by hand, one each.
  for (const item of [late!, safe!, ...done])
    item.delivery = { id: random.digits(18), from: sets[1]!.account, to: receiverOf(receiver), items: [item], at: now };

  const opening = order(12, 10, 2 * minute);
  payCaseOrder(world, opening, 15 * minute);

  // Places above 12 are clear of the sets used above, and the minimum must be in stock, since it
  // is subtracted below.
  const place = sets.findIndex(({ minimum, stock }, at) => at > 12 && minimum > 1 && minimum <= stock);
  const held = sets[place]!;
  // Placed 9 minutes ago with 1 left, which adds up to the 10 minutes for paying; then
  // limitPayment cancels it and returns the stock.
  const unpaid = order(place, held.minimum, 9 * minute, { until: now + minute, way: undefined });
  held.stock -= unpaid.count;
  limitPayment(world, unpaid);

  return [cancelled, delivered, waiting, opening, unpaid, ...soldByOwner(world)];
}

/** What traders have bought from the demo owner: some of it is to be sent. */
function soldByOwner(world: World): CaseOrder[] {
  const random = randomFrom(`${world.seed} sold cases`);
  const owner = world.userByPhone(caseOwnerPhone);
  const sets = [...caseSetsOf(world).values()].filter((set) => set.owner === owner);
  // Minutes the owner has left to send each delivery; 0 marks the one that is over. The buyers are
  // traders 3, 8, 13 and 18, with 3, 2, 3 and 2 items.
  return [20, 40, 55, 0].map((minutes, place) => {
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
        if (at) item.state = ItemState.done;
        else protect(item);
      });
    else for (const item of order.items) world.keep(item.asset, item);
    return order;
  });
}
