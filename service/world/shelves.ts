import type { Asset } from './assets';
import type { ItemType } from './items';
import type { SteamAccount, User } from './people';

/** On sale; on sale while still in the trade cool-down; for rent; a running lease whose owner sells out; several items at one price. */
export type Trade = 'sale' | 'presale' | 'rent' | 'transfer' | 'package';

export interface RentTerms {
  /** For short rents; `price` of the listing is a day's rent. */
  minDays: number;
  maxDays: number;
  /** A day's rent for leases above `LONG_RENT`. */
  longPrice: number;
  /** The renter may let it again. */
  sublet: boolean;
  /** What pays for an item that doesn't come back: 1 the deposit, 2 the market price. */
  claim?: 1 | 2;
  /** The first day of a sublet is free. */
  hasFreeDay?: boolean;
  /** What a day costs when the renter lets it on, for short and for long leases; the owner's own prices when left out. */
  subletPrices?: readonly [short: number, long: number];
  /** It is let without cool-down. */
  isInstant?: boolean;
}

/** What a day costs when the renter lets the item on: as much as from its owner, unless the owner has said otherwise. */
export const subletPricesOf = (price: number, terms?: Pick<RentTerms, 'longPrice' | 'subletPrices'>) =>
  terms?.subletPrices ?? ([price, terms?.longPrice || price] as const);

/** Longer leases have a price of their own, in days. */
export const LONG_RENT = 21;
/** What the platform keeps of a rent. */
export const RENT_FEE = 0.1;
/** What it keeps of a deposit that pays for a lost item. */
export const CLAIM_FEE = 0.05;

/** The contract that a rent transfer hands over. */
export interface Lease {
  renter: User;
  days: number;
  /** The last days, which cost three times the rent. */
  renewed: number;
  /** Somebody has booked the item for the time after it. */
  isBooked?: boolean;
  dayPrice: number;
  endsAt: number;
  /** 1: the deposit pays for an item that doesn't come back; 2: the market price does. */
  claim: 1 | 2;
}

export interface Listing {
  num: string;
  trade: Trade;
  asset: Asset;
  /** Packages: all their items. `asset` is the first of them. */
  items?: readonly Asset[];
  seller: User;
  /** Sale or transfer price, or a day's rent, in fen. */
  price: number;
  /** Rent: the renter's; pre-sale: the seller's; transfer: the lease's. */
  deposit: number;
  listedAt: number;
  note: string;
  bargain: boolean;
  /** The lowest price that its seller lets be offered. */
  reserve?: number;
  /** Private: found by its link alone, never in lists. */
  secret: boolean;
  rent?: RentTerms;
  lease?: Lease;
  /** The order or lease that has the item and offers it on. Without it, the owner does. */
  by?: object;
  /** A buyer sells the item on before it is delivered: what they have paid, and the account that gets it. */
  resale?: { paid: number; account: SteamAccount };
  /** Only what is `live` stands in the lists. `ordered` waits for its payment, `changed` has a successor at the asset. */
  state: 'live' | 'ordered' | 'sold' | 'off' | 'changed';
}

/** The items that change hands with a listing. */
export const itemsOf = ({ asset, items }: Listing): readonly Asset[] => items ?? [asset];

/** Nobody has taken its items since they were offered. */
export const isFree = (listing: Listing): boolean =>
  itemsOf(listing).every(({ heldBy, nextFor }) => heldBy === listing.by && !nextFor);

/** Whether buyers find it in lists. */
export const isOnMarket = (listing: Listing): boolean =>
  listing.state === 'live' && !listing.secret && listing.seller.shop.online && isFree(listing);

/** Whether a user can order it, also by a link: it may be private, but not in a closed shop. */
export const isOpenTo = (user: User, listing: Listing | undefined): listing is Listing =>
  listing?.state === 'live' && listing.seller !== user && listing.seller.shop.online;

/** Whether buyers may offer less than its price. */
export const takesOffers = ({ bargain, secret, seller }: Listing): boolean => bargain && !secret && seller.takesOffers;

/** What was offered last. */
export const newest = (listings: readonly Listing[]): Listing =>
  listings.reduce((one, other) => (other.listedAt < one.listedAt ? one : other));

export interface Offers {
  count: number;
  /** 0 when there are none. */
  bottom: number;
  top: number;
  /** The lowest deposit. */
  deposit: number;
  newest: number;
}

export function sumUp(listings: Iterable<Listing>): Offers {
  const sum: Offers = { count: 0, bottom: 0, top: 0, deposit: 0, newest: 0 };
  for (const { price, deposit, listedAt } of listings) {
    if (!sum.count || price < sum.bottom) sum.bottom = price;
    if (!sum.count || deposit < sum.deposit) sum.deposit = deposit;
    if (price > sum.top) sum.top = price;
    if (listedAt > sum.newest) sum.newest = listedAt;
    sum.count++;
  }
  return sum;
}

const none: ReadonlySet<Listing> = new Set();

/** An index of live listings by type, with cached counts and lowest prices. A package stands with the type of each of its items. */
export class Shelves {
  private readonly shelves = new Map<string, Set<Listing>>();
  private readonly sums = new Map<string, Offers>();

  private place = (type: ItemType, trade: Trade) => `${trade} ${type.id}`;

  add(listing: Listing): void {
    for (const { type } of itemsOf(listing)) {
      const place = this.place(type, listing.trade);
      const shelf = this.shelves.get(place);
      if (shelf) shelf.add(listing);
      else this.shelves.set(place, new Set([listing]));
      this.sums.delete(place);
    }
  }

  remove(listing: Listing): void {
    for (const { type } of itemsOf(listing)) {
      const place = this.place(type, listing.trade);
      this.shelves.get(place)?.delete(listing);
      this.sums.delete(place);
    }
  }

  of(type: ItemType, trade: Trade): ReadonlySet<Listing> {
    return this.shelves.get(this.place(type, trade)) ?? none;
  }

  offers(type: ItemType, trade: Trade): Offers {
    const place = this.place(type, trade);
    let sum = this.sums.get(place);
    if (!sum) this.sums.set(place, (sum = sumUp(this.of(type, trade))));
    return sum;
  }
}
