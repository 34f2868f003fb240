import { OrderState, TradeType } from '@/core/api/orders';
import { demoPhone, type User, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { day } from '@service/world/time';
import { ordersOf, type Order } from '@service/trade/orders/orders';
import { Flow, walletOf, type Movement } from '@service/trade/wallets';

/** What the first user did in the last months. The orders behind it have been there all the time. */
function pastOf(world: World, user: User): Movement[] {
  if (user.phone !== demoPhone) return [];
  const random = randomFrom(`${world.seed} movements`);
  const past = (daysAgo: number, flow: Flow, amount: number, more: Partial<Movement> = {}): Movement => ({
    num: random.digits(18),
    flow,
    amount,
    purse: 'balance',
    at: world.start - daysAgo * day - random.whole(1, 600) * 60_000,
    ...more,
  });
  const done = [...ordersOf(world).values()].filter(({ state }) => state === OrderState.completed);
  const behind = (order: Order): Partial<Movement> => ({
    order: { num: order.num, tradeType: order.tradeType, role: order.buyer === user ? 'buyer' : 'seller' },
  });
  const ofOrders = done
    .filter(({ tradeType }) => tradeType !== TradeType.rentTransfer)
    .map((order, index) =>
      order.buyer === user
        ? past(index + 1, Flow.purchase, -order.price, behind(order))
        : past(index + 1, Flow.sale, Math.round(order.price * 0.99), behind(order)),
    );
  const kinds: [flow: Flow, sign: 1 | -1][] = [
    [Flow.sale, 1],
    [Flow.purchase, -1],
    [Flow.rentOut, 1],
    [Flow.rentIn, -1],
    [Flow.deposit, -1],
    [Flow.refund, 1],
    [Flow.compensation, 1],
    [Flow.locked, -1],
    [Flow.adjusted, 1],
  ];
  const months = Array.from({ length: 72 }, (_, index) => {
    const [flow, sign] = kinds[index % kinds.length]!;
    return past(1 + index * 1.6, flow, sign * random.whole(80, 3_600) * 10);
  });
  return [
    // This month has one, too, when it has only just begun.
    past(0, Flow.sale, 8_600, { at: world.start }),
    ...ofOrders,
    ...months,
    past(3, Flow.recharge, 20_000),
    past(6, Flow.withdrawal, -60_000),
    past(41, Flow.withdrawal, -150_000),
    past(55, Flow.withdrawal, -8_000, { purse: 'fund' }),
    past(47, Flow.recharge, 100_000),
    past(2, Flow.recharge, 30_000, { purse: 'fund' }),
    past(9, Flow.recharge, 20_000, { purse: 'fund' }),
    past(64, Flow.recharge, 50_000, { purse: 'fund' }),
    past(20, Flow.transferOut, -10_000),
    past(20, Flow.transferIn, 10_000, { purse: 'fund' }),
  ];
}

/** All movements of a user's money, the newest first. */
export function movementsOf(world: World, user: User): Movement[] {
  const past = world.part(`past ${user.id}`, () => pastOf(world, user));
  return [...past, ...walletOf(world, user).movements].sort((one, other) => other.at - one.at);
}
