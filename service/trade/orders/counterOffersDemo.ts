/*
 * Sets up the first user's sample counter-offers when `demo.begin` runs. Agreed ones wrap
 * counter-offer orders that `ordersOf` already holds, and the other stages get a new draft order
 * on a live listing. Each offer is then filed under its order's number, paid for if it is waiting,
 * and handed to `limitDecision`. Picks, ids and numbers come from one generator seeded by the
 * world, so the order of the calls decides who gets what.
 */
import { TradeType } from '@/core/api/orders';
import { demoPhone, type Listing, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { minute } from '@service/world/time';
import { DECISION, demo, limitDecision, undecided, type CounterOffer } from './counterOffers';
import { draftOrder, limitTime, ordersOf } from './orders';
import { payIn } from '../wallets';

/** The first user has some in every state, on either side. */
function demoOffers(world: World): CounterOffer[] {
  const user = world.userByPhone(demoPhone);
  const chance = randomFrom(`${world.seed} counter-offers`);
  // Collected before `make` adds its unpaid order, which has the same trade type and would
  // otherwise be listed a second time as agreed.
  const agreed = [...ordersOf(world).values()].filter(({ tradeType }) => tradeType === TradeType.counterOffer);
  const live = [...world.listings.values()].filter(
    ({ state, secret, asset, price }) => state === 'live' && !secret && asset.type.game === '730' && price > 500,
  );
  const own = live.filter(({ seller, trade }) => seller === user && trade === 'sale');
  const others = live.filter(
    ({ seller, trade, bargain, price }) => seller !== user && trade === 'sale' && bargain && price < 60_000,
  );
  const cooling = live.find(({ seller, trade }) => seller !== user && trade === 'presale');

  const make = (
    listing: Listing | undefined,
    stage: CounterOffer['stage'],
    age: number,
    more: Partial<CounterOffer> & { share?: number } = {},
  ): CounterOffer[] => {
    // A user with fewer than four sales leaves `own[3]` undefined. The empty list then spreads to
    // nothing.
    if (!listing) return [];
    // `share` is the part of the listed price that is offered: 0.9 of 1000 gives 900. It is taken
    // out here so that it doesn't end up in the offer.
    const { share = 0.9, ...others } = more;
    const buyer = listing.seller === user ? chance.pick(world.traders) : user;
    const orderedAt = world.start - age * minute;
    const order = draftOrder({
      tradeType: TradeType.counterOffer,
      buyer,
      listing,
      price: Math.round(listing.price * share),
      receiver: buyer.accounts[0],
      sender: 'seller',
    });
    Object.assign(order, { num: chance.digits(18), orderedAt, since: orderedAt });
    // `others` comes last, so a given `until` replaces the computed one: the offer aged 90 minutes
    // runs out one minute after the start.
    const offer: CounterOffer = {
      id: chance.digits(9),
      order,
      stage,
      until: stage === 'waiting' ? world.start + DECISION - age * minute : undefined,
      ...others,
    };
    if (stage === 'unpaid') {
      order.until = world.start + 14 * minute;
      ordersOf(world).set(order.num, order);
      limitTime(world, order);
    }
    return [offer];
  };
  // Nothing is removed from `others`, so two offers may fall on the same listing.
  const pick = () => others[chance.whole(0, others.length - 1)];
  return [
    ...agreed.map((order): CounterOffer => ({ id: chance.digits(9), order, stage: 'agreed' })),
    ...make(pick(), 'unpaid', 1),
    ...make(pick(), 'waiting', 25),
    ...make(pick(), 'waiting', 90, { until: world.start + minute, share: 0.86 }),
    ...make(cooling, 'waiting', 60),
    ...make(pick(), 'refused', 300, { share: 0.82 }),
    ...make(pick(), 'cancelled', 900, { reason: undecided }),
    ...make(own[0], 'waiting', 12, { share: 0.93 }),
    ...make(own[1], 'waiting', 40, { share: 0.88 }),
    ...make(own[1], 'waiting', 55, { share: 0.85 }),
    ...make(own[2], 'refused', 400, { share: 0.81 }),
    ...make(own[3], 'cancelled', 800, { reason: ['买家已取消还价', 'The buyer has withdrawn it'] }),
  ];
}

demo.begin = (world, { byOrder }) => {
  for (const offer of demoOffers(world)) {
    const { order, stage } = offer;
    byOrder.set(order.num, offer);
    // A waiting offer's price is already held for its order. The other stages get no money here.
    if (stage === 'waiting') payIn(world, order, order.buyer, order.price);
    limitDecision(world, offer);
  }
};
