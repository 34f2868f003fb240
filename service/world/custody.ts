import { refuse } from '../core/dispatch';
import { hub } from '../core/hub';
import type { Asset } from './assets';
import type { ItemType } from './items';
import type { SteamAccount, User } from './people';
import type { Random } from './random';
import { isOnMarket, itemsOf, Shelves, type Listing, type Offers, type Trade } from './shelves';

/** Where an item keeps its listing. */
const slots = { sale: 'sale', presale: 'sale', rent: 'rent', transfer: 'rent', package: 'pack' } as const;

type Terms = Omit<Listing, 'num' | 'state' | 'seller' | 'asset' | 'trade'>;

/** The other fields of an item that only this class writes. */
type Place = Pick<Asset, 'account' | 'heldBy' | 'nextFor'>;
const put = (asset: Asset, place: Partial<Place>): void => void Object.assign(asset, place);
const inventoryOf = ({ account }: Asset) => account.inventory as Set<Asset>;

/**
 * Who has which item, and what it is offered for. An item lies in one inventory at most, and one thing at most holds it: an order, a lease,
 * a furnace's slot. Only its holder moves it. While it is held, nobody finds what else it is offered for.
 */
export abstract class Custody {
  readonly assets = new Map<string, Asset>();
  readonly listings = new Map<string, Listing>();

  /** Called with each listing that is no longer offered. */
  readonly onWithdraw = new Set<(listing: Listing) => void>();

  private readonly shelves = new Shelves();
  private readonly held = new Map<object, Set<Asset>>();
  protected abstract readonly numbers: Random;

  /** A new item, in its account's inventory. */
  add(asset: Asset): Asset {
    this.assets.set(asset.id, asset);
    inventoryOf(asset).add(asset);
    return asset;
  }

  /** A new item that isn't in an inventory yet: the platform keeps it for something, or a renter has it. */
  keep(asset: Asset, by: object): Asset {
    this.assets.set(asset.id, asset);
    this.note([asset], by);
    return asset;
  }

  /**
   * Takes items, at first or for a payment that follows. Refuses what isn't in its owner's inventory, and what something else holds. With
   * `after`, its present holder goes on having it, and `by` is the next.
   */
  hold(items: readonly Asset[], by: object, after?: object): void {
    if (items.every((item) => item.heldBy === by || (after && item.nextFor === by))) return;
    const isFree = items.every((item) =>
      after ? item.heldBy === after && !item.nextFor : !item.heldBy && inventoryOf(item).has(item),
    );
    if (!isFree || new Set(items).size < items.length)
      refuse(300201, ['该饰品已有买家下单', 'Somebody else is getting this item']);
    this.note(items, by, after);
  }

  private note(items: readonly Asset[], by: object, after?: object): void {
    const all = this.held.get(by) ?? new Set();
    for (const item of items) {
      all.add(item);
      put(item, after ? { nextFor: by } : { heldBy: by });
    }
    this.held.set(by, all);
    this.shelve(items);
  }

  /** Whether `by` has its items now, and isn't waiting for them. */
  holds = (by: object): boolean => [...(this.held.get(by) ?? [])].some(({ heldBy }) => heldBy === by);

  /** Whether `by` has its items, or is waiting for them. */
  isFor = (by: object): boolean => this.held.has(by);

  private heldItems(by: object, only?: readonly Asset[]): Asset[] {
    const items = [...(only ?? this.held.get(by) ?? [])];
    if (!items.length || items.some(({ heldBy }) => heldBy !== by)) throw new Error('only its holder moves an item');
    return items;
  }

  private free(items: readonly Asset[], by: object): void {
    const all = this.held.get(by);
    for (const item of items) {
      all?.delete(item);
      if (item.nextFor === by) put(item, { nextFor: undefined });
      if (item.heldBy === by) put(item, { heldBy: item.nextFor, nextFor: undefined });
    }
    if (!all?.size) this.held.delete(by);
  }

  /** Frees the items that `by` holds, or passes them to what waits for them next. Their listings return to the market. */
  release(by: object, items: readonly Asset[] = [...(this.held.get(by) ?? [])]): void {
    this.free(items, by);
    for (const item of items) if (!item.heldBy) inventoryOf(item).add(item);
    this.shelve(items);
  }

  /** Takes the items that `by` holds out of the inventory. They stay their owner's: they are with a renter, or in a set of cases. */
  lend(by: object, items?: readonly Asset[]): void {
    for (const item of this.heldItems(by, items)) {
      inventoryOf(item).delete(item);
      hub.tell(item.account.owner);
    }
  }

  /** Gives the items that `by` holds to another account. */
  handOver(by: object, to: SteamAccount, tradableAt = 0): void {
    const items = this.heldItems(by);
    for (const item of items) {
      const isSold = item.account.owner !== to.owner;
      hub.tell(item.account.owner, to.owner);
      this.end(item, isSold ? 'sold' : 'off');
      inventoryOf(item).delete(item);
      this.pass(item, to);
      item.tradableAt = tradableAt;
      inventoryOf(item).add(item);
    }
    this.free(items, by);
  }

  /** Gives a rented item to another owner, while it stays with the renter. */
  sell(by: object, to: SteamAccount): void {
    for (const item of this.heldItems(by)) {
      this.end(item, 'sold');
      this.pass(item, to);
    }
  }

  private pass(item: Asset, to: SteamAccount): void {
    // The notes were those of the last owner.
    if (item.account.owner !== to.owner)
      Object.assign(item, { memo: undefined, basePrice: undefined, boughtFor: undefined });
    put(item, { account: to });
  }

  /** Removes the items that `by` holds: they were traded up or opened. */
  useUp(by: object, items = this.heldItems(by)): void {
    for (const item of items) {
      this.end(item, 'off');
      inventoryOf(item).delete(item);
      hub.tell(item.account.owner);
      this.assets.delete(item.id);
    }
    this.free(items, by);
  }

  /** A free item changes hands without the platform. */
  give(item: Asset, to: SteamAccount, tradableAt?: number): void {
    this.hold([item], to);
    this.handOver(to, to, tradableAt);
  }

  private end({ sale, rent, pack }: Asset, state: 'sold' | 'off'): void {
    for (const listing of [sale, rent, pack]) if (listing) this.withdraw(listing, state);
  }

  // What is offered

  private shelve(items: readonly Asset[]): void {
    for (const offer of new Set(items.flatMap(({ sale, rent, pack }) => [sale, rent, pack])))
      if (offer) this.shelves[isOnMarket(offer) ? 'add' : 'remove'](offer);
  }

  /** A type's live listings, without private ones. */
  offered(type: ItemType, trade: Trade): ReadonlySet<Listing> {
    return this.shelves.of(type, trade);
  }

  /** Count, lowest price and so on of a type's live listings. */
  offers(type: ItemType, trade: Trade): Offers {
    return this.shelves.offers(type, trade);
  }

  listing(num: string): Listing | undefined {
    return this.listings.get(num);
  }

  /** Offers an item. Whoever holds it does that with `by`; all others need a free one. */
  offer(asset: Asset, trade: Trade, terms: Terms): Listing {
    const listing: Listing = {
      ...terms,
      num: this.numbers.digits(12),
      state: 'live',
      seller: (terms.resale?.account ?? asset.account).owner,
      asset,
      trade,
    };
    this.listings.set(listing.num, listing);
    for (const item of itemsOf(listing)) item[slots[trade]] = listing;
    if (isOnMarket(listing)) this.shelves.add(listing);
    return listing;
  }

  /** Takes the items of a listing for an order or a lease: only one gets them. */
  take(listing: Listing, by: object): void {
    this.hold(itemsOf(listing), by, listing.by);
  }

  /** Takes a listing out of the lists: sold, off sale, or `ordered` until it is paid for. */
  withdraw(listing: Listing, state: Exclude<Listing['state'], 'live'>): void {
    listing.state = state;
    this.shelves.remove(listing);
    if (state === 'ordered') return;
    const slot = slots[listing.trade];
    for (const item of itemsOf(listing)) if (item[slot] === listing) item[slot] = undefined;
    for (const tell of this.onWithdraw) tell(listing);
  }

  /** The item's present listing: what its owner sees under an old number. */
  successor({ asset, trade }: Listing): Listing | undefined {
    return asset[slots[trade]];
  }

  /** An order has run out: its listing is on the market again. */
  restore(listing: Listing): void {
    if (listing.state !== 'ordered') return;
    listing.state = 'live';
    if (isOnMarket(listing)) this.shelves.add(listing);
  }

  /** Changes price or terms. The listing gets a new number; the old one still works for its owner. */
  change(
    listing: Listing,
    changes: Partial<Pick<Listing, 'price' | 'deposit' | 'note' | 'bargain' | 'secret' | 'rent'>>,
  ): Listing {
    const { num: _, state: __, seller: ___, asset, trade, ...terms } = listing;
    this.withdraw(listing, 'changed');
    return this.offer(asset, trade, { ...terms, ...changes });
  }

  /** Opens or closes a seller's shop. While it is closed, nobody finds its listings. */
  openShop(user: User, isOpen: boolean): void {
    user.shop.online = isOpen;
    this.shelve([...this.listings.values()].filter(({ seller }) => seller === user).flatMap(itemsOf));
  }
}
