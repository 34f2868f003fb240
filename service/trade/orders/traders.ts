import { OrderState, TradeType } from '@/core/api/orders';
import { hub } from '@service/core/hub';
import { every } from '@service/core/later';
import { isOnMarket, type Listing, type User, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { minute } from '@service/world/time';
import { draftOrder, ifStill, onOrder, ordersOf, placeOrder, toDeliver, whoseTurn, type Order } from './orders';
import { acceptOffer, payOrder, sendOffer } from './delivery';
import { rentsToDeliver } from '../leases/leases';
import { rentFrom } from '../leases/traders';
import { payIn } from '../wallets';

/*
 * The made-up traders' side of orders: they buy, send offers and accept them.
 */

const second = 1000;
const random = randomFrom(`traders ${Date.now()}`);

/** Now and then somebody is so late that one may remind them, or cancel. A friend has to be told of their gift first. */
const takes = ({ tradeType, state }: Order) =>
  random.chance(0.15) || (tradeType === TradeType.gift && state === OrderState.toAccept)
    ? 5 * minute
    : random.between(5, 14) * second;

const goOn = (world: World, order: Order) =>
  void (order.state === OrderState.toSend ? sendOffer(world, order) : acceptOffer(world, order));

const isPlayed = (world: World, order: Order, user: User | undefined) =>
  // The friend who gets a gift isn't the user either.
  !!user && (world.traders.includes(user) || (order.tradeType === TradeType.gift && user === order.buyer));

onOrder((world, order) => {
  const turn = whoseTurn(order);
  if (isPlayed(world, order, turn)) ifStill(order, takes(order), () => goOn(world, order));
});

/** Has all traders do at once what they would do later. */
export function hurry(world: World): void {
  for (const order of ordersOf(world).values())
    if (isPlayed(world, order, whoseTurn(order)) && order.tradeType !== TradeType.gift) goOn(world, order);
}

/** Whoever was reminded hurries. */
export function remind(world: World, order: Order): void {
  order.isReminded = true;
  if (isPlayed(world, order, whoseTurn(order))) ifStill(order, 6 * second, () => goOn(world, order));
}

/** A trader buys something that the user has on sale. Who sends the offer is left to chance. */
export function buyFrom(world: World, user: User, choose = random.pick<Listing>): Order | undefined {
  const listings = [...world.listings.values()].filter(
    (listing) => listing.seller === user && listing.trade === 'sale' && isOnMarket(listing),
  );
  if (!listings.length) return undefined;
  const buyer = random.pick(world.traders);
  const listing = choose(listings);
  const order = draftOrder({
    tradeType: TradeType.purchase,
    buyer,
    listing,
    price: listing.price,
    receiver: buyer.accounts[0],
    sender: random.chance(0.6) ? 'seller' : 'buyer',
  });
  placeOrder(world, order);
  payIn(world, order, buyer, order.price);
  payOrder(world, order);
  return order;
}

/** Users aren't sold out while they have so much to deliver. */
const ENOUGH = 8;

/** Now and then a trader buys or rents something from each user with an open app. */
export function letTradersBuy(world: World): void {
  every(3 * minute, () => {
    for (const id of hub.users()) {
      const user = world.signedIn(id);
      if (user && toDeliver(world, user).length < ENOUGH) buyFrom(world, user);
      if (user && rentsToDeliver(world, user).length < ENOUGH && random.chance(0.5)) rentFrom(world, user);
    }
  });
}
