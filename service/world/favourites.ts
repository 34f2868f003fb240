import type { World } from './index';
import type { User } from './people';
import type { Random } from './random';
import type { Trade } from './shelves';

/** How many listings of each kind are among the favourites at the start. Some of them are off sale by now. */
const counts: Partial<Record<Trade, number>> = { sale: 26, rent: 8, transfer: 4, presale: 2 };

/** What the first user has marked in both games. */
export function markFavourites(world: World, user: User, random: Random): void {
  for (const game of ['730', '570'] as const) {
    const types = world.types.filter((type) => type.game === game && random.chance(0.3));
    for (const [trade, count] of Object.entries(counts) as [Trade, number][]) {
      const listings = types
        .map((type) => [...world.offered(type, trade)].find(({ seller }) => seller !== user))
        .filter((listing) => listing !== undefined)
        .slice(0, count);
      for (const [at, listing] of listings.entries()) {
        user.favourites.listings.add(listing.num);
        // Not the cheapest of its kind: that one stays on the market.
        if (at % 6 === 5 && world.offered(listing.asset.type, trade).size > 3) world.withdraw(listing, 'off');
      }
    }
    for (const type of types.slice(0, 24)) user.favourites.types.add(type.id);
  }
}
