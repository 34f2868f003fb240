import { drawPage, escape, pages } from '@service/core/pages';
import { hub } from '@service/core/hub';
import { every } from '@service/core/later';
import { demoPhone, isOnMarket, type Listing, type User, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { minute } from '@service/world/time';

const random = randomFrom(`price cuts ${Date.now()}`);

/** A trader lowers the price of something that the user has among their favourites, the newest of which come last. */
function cutFavourite(world: World, user: User, choose = random.pick<Listing>): Listing | undefined {
  const listings = [...user.favourites.listings]
    .map((num) => world.listing(num))
    .filter((listing) => listing !== undefined)
    .filter((listing) => listing.trade === 'sale' && isOnMarket(listing) && world.traders.includes(listing.seller));
  if (!listings.length) return undefined;
  const listing = choose(listings);
  return world.change(listing, { price: Math.max(Math.round(listing.price * random.between(0.85, 0.96)), 1) });
}

/** Now and then that happens to each user with an open app. */
export function letTradersCutPrices(world: World): void {
  every(4 * minute, () => {
    for (const id of hub.users()) {
      const user = world.signedIn(id);
      if (user) cutFavourite(world, user);
    }
  });
}

pages.push({
  path: '/play/prices',
  plays: ['交易者：让他们降价', 'Traders: have them lower a price'],
  draw: (query, { world }) => {
    const user = world.userByPhone(demoPhone);
    const listing = query.cut ? cutFavourite(world, user, (listings) => listings.at(-1)!) : undefined;
    const done = listing ? `<p>${escape(listing.asset.type.name.join(' · '))}</p>` : '';
    const none = query.cut && !listing ? '<p>先在 App 中收藏一件在售饰品 · First make a listing a favourite</p>' : '';
    return drawPage(
      query,
      '交易者 · Traders',
      `${done}${none}<a href="/play/prices?cut=1">${user.phone} 最近收藏的饰品降价 · Lower the price of the latest favourite of ${user.phone}</a>`,
    );
  },
});
