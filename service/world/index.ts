import type { Extras } from './assets';
import { Custody } from './custody';
import { demoAccount, demoAccounts, demoBelongings } from './demoAccounts';
import { makeItemTypes, type ItemType, type SteamGame } from './items';
import { idOfPhone, makeAccount, makeUser, phoneOfId, traderNames, type SteamAccount, type User } from './people';
import { markFavourites } from './favourites';
import { randomFrom } from './random';
import type { Listing } from './shelves';
import {
  fillInventory,
  offerOwn,
  stockCases,
  stockForTradeUps,
  stockMarket,
  stockPackages,
  stockRentShops,
} from './stocking';

export type { Asset } from './assets';
export type { ItemType, SteamGame } from './items';
export type { SteamAccount, User } from './people';
export { isFree, isOnMarket, isOpenTo, itemsOf, newest, takesOffers } from './shelves';
export type { Lease, Listing, Offers, Trade } from './shelves';

export const demoPhone = demoAccount('13800138000', [
  '三个 Steam 账号、饰品和余额都有',
  'has three Steam accounts, items and money',
]);

/** What an area's state begins with. Its `demo.ts` sets `begin`, so that the area doesn't import it. */
export interface Demo<State> {
  begin?: (world: World, state: State) => void;
}

/** What has to be there from a world's first moment on. All else begins at its first use, when what it follows may have happened already. */
export const beginnings: ((world: World) => void)[] = [];

/**
 * The service's data: item types, users, their items and listings. The same seed makes the same world at every start.
 * Money is in fen, times are in milliseconds. An area keeps its own state in `world.part('orders', () => …)`.
 */
export class World extends Custody {
  readonly start = Date.now();
  /** In the default order of the market. */
  readonly types: readonly ItemType[] = makeItemTypes();
  readonly users = new Map<string, User>();
  readonly accounts = new Map<string, SteamAccount>();
  /** The made-up people who trade. */
  readonly traders: User[] = [];
  readonly extras: Extras;

  private readonly typesById = new Map(this.types.map((type) => [type.id, type]));
  private readonly typesByName = new Map(this.types.map((type) => [`${type.game} ${type.hashName}`, type]));
  private readonly families = new Map<string, ItemType[]>();
  private readonly phones = new Map<string, User>();
  private readonly renumbered = new Map<string, User>();
  private readonly parts = new Map<string, unknown>();
  protected readonly numbers;

  constructor(readonly seed = 'tavrolin') {
    super();
    this.numbers = randomFrom(`${seed} numbers`);
    for (const type of this.types) {
      const family = this.families.get(type.family);
      if (family) family.push(type);
      else this.families.set(type.family, [type]);
    }
    const ofKind = (kind: string) => this.types.filter((type) => type.kind === kind);
    this.extras = {
      stickers: ofKind('sticker'),
      patches: ofKind('patch'),
      charms: ofKind('keychain'),
      gems: ofKind('dota-gem'),
    };

    const random = randomFrom(seed);
    for (const name of traderNames) {
      const trader = this.settle(makeUser(random, this.start, { name, phone: `199${random.digits(8)}` }));
      for (let count = random.whole(1, 2); count > 0; count--) this.open(trader, random);
      this.traders.push(trader);
    }
    stockMarket(this, random);
    this.demoUser();
    // Last, since listing numbers depend on the order of creation.
    stockRentShops(this, randomFrom(`${seed} rents`));
    stockPackages(this, this.userByPhone(demoPhone), randomFrom(`${seed} packages`));
    markFavourites(this, this.userByPhone(demoPhone), randomFrom(`${seed} favourites`));
    for (const begin of beginnings) begin(this);
  }

  /** The state of one area, created at its first use. */
  part<State>(name: string, make: () => State, demo?: Demo<State>): State {
    if (!this.parts.has(name)) {
      const state = make();
      this.parts.set(name, state);
      demo?.begin?.(this, state);
    }
    return this.parts.get(name) as State;
  }

  itemType(id: string): ItemType | undefined {
    return this.typesById.get(String(id));
  }

  itemTypeNamed(game: SteamGame, hashName: string): ItemType | undefined {
    return this.typesByName.get(`${game} ${hashName}`);
  }

  /** The other exteriors and qualities of the same skin, and the type itself. */
  family(type: ItemType): readonly ItemType[] {
    return this.families.get(type.family)!;
  }

  /** Called with each listing that has new terms, and what it was before. */
  readonly onChange = new Set<(listing: Listing, before: Listing) => void>();

  /** A favourite stays one when it gets a new number. */
  override change(...[before, changes]: Parameters<Custody['change']>): Listing {
    const next = super.change(before, changes);
    for (const { favourites } of this.users.values())
      if (favourites.listings.delete(before.num)) favourites.listings.add(next.num);
    for (const tell of this.onChange) tell(next, before);
    return next;
  }

  /** The user of a valid token. Users who registered by phone are created again after a restart. */
  signedIn(id: string): User | undefined {
    const phone = this.users.has(id) ? undefined : phoneOfId(id);
    return phone ? this.userByPhone(phone) : this.users.get(id);
  }

  /** The account that began with this number. The seed and the pages of "/play" know it by that one, also after its user has changed it. */
  userByPhone(phone: string): User {
    return this.renumbered.get(phone) ?? this.userWithPhone(phone);
  }

  /** Who logs in with this number; created when it is new, and the same again after a restart. */
  userWithPhone(phone: string): User {
    const known = this.phones.get(phone);
    if (known) return known;
    const random = randomFrom(`${this.seed} ${phone}`);
    const person = { name: `用户${phone.slice(-4)}`, phone };
    const id = idOfPhone(phone);
    const user = this.settle({
      ...makeUser(random, this.start, person),
      // The number may have belonged to somebody who has another one now.
      id: this.users.has(id) ? random.digits(9) : id,
      since: this.start,
      certified: demoAccounts.has(phone),
    });
    fillInventory(this, this.open(user, random), random, 24);
    demoBelongings.get(phone)?.(this, user);
    return user;
  }

  /** From now on a user logs in with this number. Refuses one that somebody else has. */
  changePhone(user: User, phone: string): boolean {
    if ((this.phones.get(phone) ?? user) !== user) return false;
    if (!this.renumbered.has(user.phone)) this.renumbered.set(user.phone, user);
    this.phones.delete(user.phone);
    this.phones.set(phone, user);
    user.phone = phone;
    return true;
  }

  private demoUser(): void {
    const random = randomFrom(`${this.seed} ${demoPhone}`);
    const user = this.settle(makeUser(random, this.start, { name: '河岸', phone: demoPhone }));
    const [main, second, third] = ['河岸', 'riverside', '仓库号'].map((name) => this.open(user, random, name));
    main!.guarded = true;
    second!.signedOut = true;
    third!.tradeLink = '';
    third!.hidesFriends = true;
    // First, so that they are the oldest items.
    stockForTradeUps(this, user.accounts, randomFrom(`${this.seed} trade-ups`));
    stockCases(this, main!, randomFrom(`${this.seed} cases`));
    fillInventory(this, main!, random, 110);
    fillInventory(this, second!, random, 46);
    fillInventory(this, third!, random, 24);
    offerOwn(this, user, random);
    demoBelongings.get(demoPhone)?.(this, user);
  }

  private settle(user: User): User {
    this.users.set(user.id, user);
    this.phones.set(user.phone, user);
    return user;
  }

  /** Binds a Steam account that nobody has bound now. One that was bound before still has its items. */
  bind(user: User, steamId: string): SteamAccount {
    const known = this.accounts.get(steamId);
    if (known) {
      known.owner = user;
      user.accounts.push(known);
      return known;
    }
    const random = randomFrom(`${this.seed} ${steamId}`);
    const account = this.open(user, random, `Steam ${steamId.slice(-4)}`, steamId);
    fillInventory(this, account, random, 12);
    return account;
  }

  private open(user: User, random: ReturnType<typeof randomFrom>, name?: string, steamId?: string): SteamAccount {
    const account = makeAccount(user, random, name, steamId);
    this.accounts.set(account.steamId, account);
    return account;
  }
}
