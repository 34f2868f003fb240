import { OrderState, TradeType } from '@/core/api/orders';
import { every } from '@service/core/later';
import { demoPhone, type Asset, type Listing, type User, type World } from '@service/world';
import { rollAsset } from '@service/world/assets';
import { minute } from '@service/world/time';
import {
  addToLucky,
  closeLucky,
  demo,
  givePrize,
  movePrize,
  SLOTS,
  tradeUp,
  typesOfGrade,
  fitsLucky,
  type LuckyFurnace,
  type luckyOf,
} from './luckyFurnaces';
import { addAsTrader, fillAsTraders, heldOfGrade, openAsTrader } from './traders';
import { draftOrder, ordersOf } from '../orders/orders';
import { PATIENCE } from '../orders/records';
import { payIn } from '../wallets';

/** The lucky furnaces at the start, and what the first user has in them. */

type State = ReturnType<typeof luckyOf>;

demo.begin = (world, state) => {
  const { random } = state;
  const user = world.userByPhone(demoPhone);

  const itemFor = (furnace: LuckyFurnace) => {
    const type = random.pick(typesOfGrade(furnace.grade, world).filter((one) => fitsLucky(furnace, one)));
    return { type, wear: Number(random.between(type.wear![0], type.wear![1]).toFixed(6)) };
  };
  /** One that the user takes part in. */
  const join = (grade: number, others: number) => {
    const furnace = openAsTrader(world, grade, others, state);
    addToLucky(world, furnace, { by: user, item: itemFor(furnace) });
    return furnace;
  };
  const finished = (grade: number, ago: number, { isOpened = true, winner }: { isOpened?: boolean; winner?: User }) => {
    const furnace = join(grade, SLOTS - 1);
    furnace.winner = winner ?? furnace.slots[0]!.by;
    const result = tradeUp(world, furnace);
    result.at = furnace.fullAt = furnace.createdAt = world.start - ago * minute;
    if (isOpened) result.openedBy.add(user.id);
    return result;
  };

  // What traders have done before.
  for (const grade of [1, 2, 3, 4, 5, 3, 4, 2, 5, 3, 4, 1, 2, 3]) {
    const furnace = openAsTrader(world, grade, SLOTS, state);
    const result = tradeUp(world, furnace);
    result.at = furnace.fullAt = world.start - random.whole(20, 900) * minute;
  }

  // The user's results: one lost, two won, and two that wait to be opened.
  finished(2, 260, {});
  for (const [grade, ago] of [
    [3, 400],
    [4, 190],
  ] as const)
    givePrize(world, user, finished(grade, ago, { winner: user }), state);
  finished(1, 30, { isOpened: false, winner: user });
  finished(3, 12, { isOpened: false });
  for (const [grade, status] of [
    [2, 1],
    [3, 2],
    [2, 3],
  ] as const) {
    const prize = givePrize(world, user, { type: random.pick(typesOfGrade(grade, world)) }, state, 0);
    movePrize(world, prize, status, status === 1 ? world.start + 5 * minute : Infinity);
    prize.wonAt -= 9 * 24 * 60 * minute;
  }

  // Materials on their way: from the inventory, bought and late, and bought with a minute left.
  const mine = join(3, 3);
  const own = itemFor(mine);
  const asset: Asset = world.add({
    ...rollAsset(own.type, user.accounts[0]!, random, world.extras),
    wear: own.wear,
    tradableAt: 0,
  });
  addToLucky(world, mine, { by: user, item: asset, asset, isAdded: false });
  for (const waited of [PATIENCE * 4, 0]) {
    const { order, listing } = bought(world, mine, user, itemFor(mine), waited, state);
    addToLucky(world, mine, { by: user, item: listing.asset, asset: listing.asset, isAdded: false, order });
  }

  for (const grade of [1, 2, 3, 4, 5]) {
    openAsTrader(world, grade, SLOTS - 1, state, heldOfGrade(world, grade)).isKept = true;
    for (const count of [6, 3, 1]) openAsTrader(world, grade, count, state);
  }
  // One trades up while people look at it.
  const last = join(4, SLOTS - 2);
  addAsTrader(world, last, random);
  closeLucky(world, last, Date.now() + minute);
  last.winner = last.slots[0]!.by;
  every(5_000, () => fillAsTraders(world));
};

/** A material that its seller hasn't delivered. */
function bought(
  world: World,
  { receiver }: LuckyFurnace,
  buyer: User,
  { type, wear }: Pick<Asset, 'type' | 'wear'>,
  waited: number,
  { random }: State,
): { order: string; listing: Listing } {
  const seller = random.pick(world.traders.filter(({ delivery }) => !delivery.automatic));
  const asset = world.add({ ...rollAsset(type, seller.accounts[0]!, random, world.extras), wear, tradableAt: 0 });
  const listing = world.offer(asset, 'sale', {
    price: type.price,
    deposit: 0,
    listedAt: Date.now() - minute,
    note: '',
    bargain: false,
    secret: true,
  });
  world.withdraw(listing, 'sold');
  const order = draftOrder({
    tradeType: TradeType.furnaceGift,
    buyer,
    listing,
    price: listing.price,
    receiver,
    sender: 'buyer',
  });
  const since = Date.now() - waited;
  Object.assign(order, { state: OrderState.toAccept, isOffered: true, orderedAt: since, since });
  world.take(listing, order);
  payIn(world, order, buyer, order.price);
  ordersOf(world).set(order.num, order);
  return { order: order.num, listing };
}
