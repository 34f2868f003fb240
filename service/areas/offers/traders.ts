import { hub } from '@service/core/hub';
import { every, later } from '@service/core/later';
import { drawPage, escape, pages } from '@service/core/pages';
import {
  agree,
  counterOffersOf,
  endCounterOffer,
  lowestFor,
  makeCounterOffer,
  onCounterOffer,
} from '@service/trade/orders/counterOffers';
import { sellerOf } from '@service/trade/orders/orders';
import {
  demoPhone,
  isFree,
  isOnMarket,
  newest,
  takesOffers,
  type Listing,
  type User,
  type World,
} from '@service/world';
import { randomFrom } from '@service/world/random';
import { minute } from '@service/world/time';
import { agreedPrice } from './bargains';

/** The made-up traders' side of counter-offers: they answer the user's, and make some themselves. */

const random = randomFrom(`haggling traders ${Date.now()}`);

/** They take what is close to the price, and refuse what is far from it. In between they wait for more. */
onCounterOffer((world, offer) => {
  const { order, stage } = offer;
  if (stage !== 'waiting' || !world.traders.includes(sellerOf(order))) return;
  const { listing, price, discount = 0 } = order;
  const offered = price + discount;
  const isAgreed = offered >= (agreedPrice(world, listing, order.buyer) ?? Infinity);
  later(random.between(4000, 8000), () => {
    // Raised meanwhile: that has its own answer.
    if (order.price !== price) return;
    const isEnough = isAgreed || offered >= listing.price * 0.95;
    if (isEnough && isFree(order.listing)) agree(world, offer);
    else if (isEnough || offered < listing.price * 0.85) endCounterOffer(world, offer, 'refused');
  });
});

/** A trader offers less for something that the user sells. */
function offerFor(world: World, user: User, choose = random.pick<Listing>): Listing | undefined {
  const listings = [...world.listings.values()].filter(
    (listing) =>
      listing.seller === user &&
      listing.trade === 'sale' &&
      takesOffers(listing) &&
      lowestFor(listing) < listing.price &&
      isOnMarket(listing),
  );
  if (!listings.length) return undefined;
  const listing = choose(listings);
  const price = Math.max(lowestFor(listing), Math.floor(listing.price * random.between(0.82, 0.96)));
  makeCounterOffer(world, listing, random.pick(world.traders), price);
  return listing;
}

/** Users aren't swamped with offers. */
const ENOUGH = 6;

/** Now and then each user with an open app gets an offer. */
export function letTradersOffer(world: World): void {
  every(4 * minute, () => {
    for (const id of hub.users()) {
      const user = world.signedIn(id);
      const waiting = counterOffersOf(world).filter(
        ({ stage, order }) => stage === 'waiting' && sellerOf(order) === user,
      );
      if (user && waiting.length < ENOUGH) offerFor(world, user);
    }
  });
}

pages.push({
  path: '/play/offers',
  plays: ['交易者：还价', 'Traders: counter-offers'],
  draw: (query, { world }) => {
    const user = world.userByPhone(demoPhone);
    const listing = query.offer ? offerFor(world, user, newest) : undefined;
    const made = listing && `<p>${listing.asset.type.name.map(escape).join('<br>')}</p>`;
    return drawPage(
      query,
      '还价 · Counter-offers',
      `${made ?? ''}<a href="/play/offers?offer=1">对 ${user.phone} 最新上架的在售饰品还价 · Make an offer for what ${user.phone} has put on sale last</a>`,
    );
  },
});
