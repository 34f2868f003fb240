import { CounterOfferState } from '@/core/api/counterOffers';
import { TradeType } from '@/core/api/orders';
import { Refusal } from '@service/core/dispatch';
import { demoPhone, World } from '@service/world';
import {
  agree,
  codeOf,
  counterOffersOf,
  draftCounterOffer,
  endCounterOffer,
  makeCounterOffer,
  placeCounterOffer,
  raiseCounterOffer,
  type CounterOffer,
} from './counterOffers';
import { cancelOrder, payOrder } from './delivery';
import { draftOrder, placeOrder, sellerOf } from './orders';
import { payIn, walletOf } from '../wallets';
import '@service/areas';

const world = new World('counter-offers');
const user = world.userByPhone(demoPhone);
const own = [...world.listings.values()].filter(
  ({ seller, trade, state, secret }) => seller === user && trade === 'sale' && state === 'live' && !secret,
);

test('an agreed counter-offer sells the item, and all others on it end with their money back', async () => {
  const listing = own[4]!;
  const [first, second] = world.traders as [typeof user, typeof user];
  for (const buyer of [first, second]) makeCounterOffer(world, listing, buyer, listing.price - 100);
  const [one, other] = counterOffersOf(world).filter(({ order }) => order.listing === listing) as [never, never];
  expect([one, other].map(codeOf)).toEqual([CounterOfferState.waiting, CounterOfferState.waiting]);
  expect(listing.state).toBe('live');

  const before = walletOf(world, second).balance;
  payIn(world, (other as CounterOffer).order, second, 50);
  raiseCounterOffer(world, other, 50);
  agree(world, one);
  agree(world, one);
  await Promise.resolve();
  expect([one, other].map(codeOf)).toEqual([CounterOfferState.toSend, CounterOfferState.cancelled]);
  expect(listing.state).toBe('sold');
  expect(walletOf(world, second).balance).toBe(before + listing.price - 50);
  // It has ended, so no money goes back a second time.
  endCounterOffer(world, other, 'refused');
  expect(walletOf(world, second).balance).toBe(before + listing.price - 50);
});

test('while somebody else is buying the item, a counter-offer can’t be agreed, and goes on waiting', () => {
  const listing = own[5]!;
  const [first, second] = world.traders as [typeof user, typeof user];
  makeCounterOffer(world, listing, first, listing.price - 100);
  const offer = counterOffersOf(world).find(({ order }) => order.listing === listing && order.buyer === first)!;
  const order = draftOrder({
    tradeType: TradeType.purchase,
    buyer: second,
    listing,
    price: listing.price,
    receiver: second.accounts[0],
  });
  placeOrder(world, order);
  expect(() => agree(world, offer)).toThrow(Refusal);
  expect(codeOf(offer)).toBe(CounterOfferState.waiting);
  cancelOrder(world, order);
  agree(world, offer);
  expect(codeOf(offer)).toBe(CounterOfferState.toSend);
});

test('unpaid counter-offers don’t touch an item that somebody else is buying, and end once it is sold', async () => {
  const listing = own[3]!;
  const { price } = listing;
  const [first, second, third] = world.traders as [typeof user, typeof user, typeof user];
  const [late, other] = [first, second].map((buyer) => {
    const offer = draftCounterOffer({ buyer, listing, price: price - 100, receiver: undefined });
    placeCounterOffer(world, offer);
    return offer;
  }) as [CounterOffer, CounterOffer];
  const order = draftOrder({ tradeType: TradeType.purchase, buyer: third, listing, price, receiver: undefined });
  placeOrder(world, order);
  cancelOrder(world, late.order);
  expect(listing.state).toBe('ordered');
  payIn(world, order, third, price);
  payOrder(world, order);
  await Promise.resolve();
  expect(codeOf(other)).toBe(CounterOfferState.cancelled);
});

test('the first user has counter-offers in every state, on both sides', () => {
  const codes = (isSeller: boolean) =>
    new Set(
      counterOffersOf(world)
        .filter(({ order }) => (isSeller ? sellerOf(order) : order.buyer) === user)
        .map(codeOf),
    );
  const { agreed: _, unpaid, ...others } = CounterOfferState;
  expect(Object.values(others).filter((code) => !codes(true).has(code))).toEqual([]);
  expect([unpaid, ...Object.values(others)].filter((code) => !codes(false).has(code))).toEqual([]);
});
