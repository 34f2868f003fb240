import { OrderState, TradeType } from '@/core/api/orders';
import { LeaseState } from '@/core/api/rentOrders';
import { FurnaceState } from '@/trade/furnace/records';
import { cloudReplacesOf } from '@service/trade/cloudReplaces/cloudReplaces';
import { furnacesOf } from '@service/trade/furnaces/furnaces';
import { rentOrdersOf } from '@service/trade/leases/leases';
import { luckyOf } from '@service/trade/luckyFurnaces/luckyFurnaces';
import { counterOffersOf } from '@service/trade/orders/counterOffers';
import { ordersOf } from '@service/trade/orders/orders';
import { isFree, itemsOf, type Asset, type Listing, type SteamAccount, type User } from '@service/world';
import { breach, game } from './breaches';
import { players, world } from './players';

/** What has been reported, or was so at the start. */
const told = new Set<string>();
function wrong(asset: Asset, kind: string): void {
  if (!told.has(`${asset.id} ${kind}`) && game.step) breach(kind, `${asset.type.name[1]} ${asset.id}`);
  told.add(`${asset.id} ${kind}`);
}

const furnacesNow = () => [
  ...furnacesOf(world).values(),
  ...[...cloudReplacesOf(world).values()].map(({ furnace }) => furnace),
];

/** What each item is for, and the listings that orders and leases hold. */
function claimsNow() {
  const claims = new Map<Asset, string[]>();
  const held = new Set<Listing>();
  const claim = (asset: Asset, what: string) => claims.set(asset, [...(claims.get(asset) ?? []), what].sort());

  const orders = [...ordersOf(world).values()];
  const offers = new Set(counterOffersOf(world).flatMap(({ stage, order }) => (stage === 'agreed' ? [] : [order])));
  const soldOn = new Set(
    orders.flatMap(({ listing, state }) => (listing.resale && state !== OrderState.cancelled ? [listing.num] : [])),
  );
  const over: readonly OrderState[] = [OrderState.cancelled, OrderState.completed, OrderState.settling];
  for (const order of orders) {
    const { listing, state, tradeType, resale } = order;
    if (over.includes(state) || offers.has(order)) continue;
    held.add(listing);
    if (tradeType === TradeType.rentTransfer || soldOn.has(resale?.num ?? '')) continue;
    const items = new Set(itemsOf(listing));
    if (items.size < itemsOf(listing).length) wrong(listing.asset, 'a package holds one item twice');
    for (const asset of items) claim(asset, state === OrderState.unpaid ? 'an unpaid order' : 'a paid order');
  }
  for (const { asset, listing, state, source } of rentOrdersOf(world).values()) {
    if (listing && state <= LeaseState.handOver) held.add(listing);
    const isAway = state >= LeaseState.running && state <= LeaseState.arbitration;
    if (isAway || (!source && state <= LeaseState.handOver))
      claim(asset, state === LeaseState.unpaid ? 'an unpaid lease' : 'a paid lease');
  }
  const slots = new Set([
    ...furnacesNow()
      .filter(({ state }) => state === FurnaceState.pooling || state === FurnaceState.tradingUp)
      .flatMap((furnace) => furnace.slots),
    ...[...luckyOf(world).furnaces.values()].filter(({ result }) => !result).flatMap((furnace) => furnace.slots),
  ]);
  for (const { asset, order } of slots) if (asset && !order) claim(asset, 'a furnace');
  return { claims, held };
}

function checkListings(asset: Asset, claimed: readonly string[], held: ReadonlySet<Listing>): void {
  const taken = claimed.find((claim) => !claim.includes('unpaid'));
  for (const listing of [asset.sale, asset.rent, asset.pack]) {
    if (!listing || listing.resale || listing.trade === 'transfer') continue;
    const { price, deposit, rent, state, trade, secret, seller } = listing;
    if (![price, deposit, rent?.longPrice ?? 0].every((fen) => fen >= 0))
      wrong(asset, 'a listing asks for less than nothing');
    if (state === 'live' && taken && isFree(listing)) wrong(asset, `an item is on offer (${trade}), and for ${taken}`);
    if (state === 'ordered' && !held.has(listing) && !secret) wrong(asset, `a listing (${trade}) is held for nobody`);
    if (seller !== asset.account.owner) wrong(asset, 'somebody offers what is another’s');
  }
}

/** Nobody loses an item but by a sale, a lease or a game of their own. */
const hasTraded = (user: User, asset: Asset): boolean =>
  [...ordersOf(world).values()].some(
    ({ listing, state }) =>
      listing.seller === user &&
      itemsOf(listing).includes(asset) &&
      (state === OrderState.settling || state === OrderState.completed),
  ) ||
  [...rentOrdersOf(world).values()].some(
    (lease) => lease.asset === asset && lease.owner === user && lease.state >= LeaseState.boughtOut,
  ) ||
  furnacesNow().some((furnace) => furnace.slots.some((slot) => slot.asset === asset));

/** The accounts that each item has been in. Only those count that players or orders have had to do with. */
const homes = new Map<Asset, Set<SteamAccount>>();
let owners = new Map<Asset, User>();

/** Each item lies in one place, is for one purpose, and is offered by whoever has it. */
export function checkItems(): void {
  const { claims, held } = claimsNow();
  const next = new Map(
    players.flatMap((user) =>
      user.accounts.flatMap(({ inventory }) => [...inventory].map((asset) => [asset, user] as const)),
    ),
  );
  for (const asset of [...claims.keys(), ...next.keys()])
    homes.set(asset, (homes.get(asset) ?? new Set()).add(asset.account));
  for (const [asset, seen] of homes) {
    seen.add(asset.account);
    const lies = [...seen].filter(({ inventory }) => inventory.has(asset)).map(() => 'an inventory');
    if (asset.heldBy && !asset.account.inventory.has(asset)) lies.push('its holder');
    const claimed = claims.get(asset) ?? [];
    const isThere = world.assets.get(asset.id) === asset;
    // Traded up, or put into a set of cases.
    if (!isThere && !lies.length && !claimed.length) {
      homes.delete(asset);
      continue;
    }
    if (lies.length !== 1) wrong(asset, `an item lies in ${lies.join(' and ') || 'nothing'}`);
    if (!isThere) wrong(asset, `an item that was used up is ${claimed[0] ? `for ${claimed[0]}` : 'back'}`);
    if (claimed.length > 1) wrong(asset, `one item is for ${claimed.join(' and ')}`);
    checkListings(asset, claimed, held);
    const user = owners.get(asset);
    if (user && asset.account.owner !== user && isThere && !claimed.includes('a furnace') && !hasTraded(user, asset))
      wrong(asset, 'an item leaves its owner without a trade of theirs');
  }
  owners = next;
}
