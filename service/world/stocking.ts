import type { World } from '.';
import { rollAsset, worthOf, type Asset } from './assets';
import type { ItemType } from './items';
import type { SteamAccount, User } from './people';
import type { Random } from './random';
import type { Listing, Trade } from './shelves';
import { day, hour, minute, never } from './time';

/** Two skins with so many listings that their lists scroll for minutes. */
const crowded = new Map([
  ['AK-47 | Neon Rain Alley (Field-Tested)', 1180],
  ['Neon Rain Case', 1460],
]);

const notes = [
  '秒发，放心拍',
  '可小刀',
  '低磨损，图案好看',
  '急出，价格可谈',
  '印花全新',
  '只卖不换',
  '自用一年，舍不得',
  '模板稀有，懂的来',
  'Quick delivery',
  'Clean pattern, no scratches on top',
  'Open to offers',
  'First owner',
];

/** Whole fen up to 10 yuan; above it, prices as people write them. */
const round = (price: number) => {
  const step = price < 1000 ? 1 : price < 10_000 ? 10 : price < 100_000 ? 50 : 100;
  return Math.max(2, Math.round(price / step) * step);
};

const ask = (asset: Asset, random: Random) => round(worthOf(asset) * (0.97 + random() ** 2 * 0.42));

type Terms = Omit<Listing, 'num' | 'state' | 'seller' | 'asset' | 'trade'>;

function makeTerms(world: World, asset: Asset, trade: Trade, random: Random): Terms {
  const price = ask(asset, random);
  const terms: Terms = {
    price,
    deposit: 0,
    // Many listings are new, some weeks old; popular items have more new ones.
    listedAt: Math.round(world.start - minute - random() ** 3 * 40 * day * (1.15 - asset.type.heat)),
    note: random.chance(0.14) ? random.pick(notes) : '',
    bargain: random.chance(0.6),
    secret: false,
  };
  if (trade === 'presale') {
    asset.tradableAt = world.start + random.whole(2, 7 * 24 - 1) * hour;
    // Who has to wait pays less, also for a running lease.
    terms.price = round(price * 0.9);
    terms.deposit = round(price * 0.1);
  }
  // Derived from the pattern instead of `random`, so that the random sequence of everything after it stays the same.
  const { seed = 0 } = asset;
  if (trade === 'rent' || trade === 'transfer') {
    const dayPrice = round(price * random.between(0.0011, 0.0024));
    terms.deposit = round(price * random.between(1, 1.2));
    if (trade === 'rent') {
      // Some are still with another renter, and can be booked.
      if (seed % 6 === 0) asset.tradableAt = world.start + (1 + (seed % 13)) * day;
      terms.price = dayPrice;
      terms.rent = {
        minDays: 8,
        maxDays: random.pick([22, 30, 60, 90]),
        longPrice: round(dayPrice * 0.85),
        sublet: random.chance(0.3),
      };
    } else {
      terms.price = round(price * 0.88);
      const days = random.pick([22, 30, 45, 60]);
      const leasedDays = random.whole(1, days - 3);
      terms.lease = {
        renter: random.pick(world.traders),
        days,
        renewed: seed % 4 === 0 ? 7 : 0,
        isBooked: seed % 3 === 0,
        dayPrice,
        // The last of these days has half passed.
        endsAt: world.start + (days - leasedDays + 0.5) * day,
        claim: random.chance(0.5) ? 1 : 2,
      };
    }
  }
  return terms;
}

/** Fills the market: made-up traders offer items of every type. */
export function stockMarket(world: World, random: Random): void {
  const offer = (type: ItemType, trade: Trade, count: number) => {
    for (let made = 0; made < count; made++) {
      const account = random.pick(random.pick(world.traders).accounts);
      const asset = world.add(rollAsset(type, account, random, world.extras));
      world.offer(asset, trade, makeTerms(world, asset, trade, random));
    }
  };
  for (const type of world.types) {
    const dear = type.price > 500_000 ? 0.4 : type.price > 100_000 ? 0.7 : 1;
    const count = crowded.get(type.hashName) ?? Math.max(1, Math.round(type.heat ** 1.6 * 26 * dear));
    offer(type, 'sale', count);
    if (type.game === '730') offer(type, 'presale', Math.round(Math.min(count, 90) * random.between(0, 0.16)));
    if (type.rentable) {
      offer(type, 'rent', Math.round(1 + Math.min(count, 60) * random.between(0.1, 0.5)));
      offer(type, 'transfer', random.chance(0.3) ? random.whole(1, 3) : 0);
    }
  }
}

/** Some traders let many items, and sell many leases: their shops have several pages of each. */
export function stockRentShops(world: World, random: Random): void {
  const types = world.types.filter(({ rentable }) => rentable);
  for (const trader of world.traders.filter((_, at) => at % 20 === 2)) {
    for (const trade of ['rent', 'transfer'] as const) {
      for (let made = 0; made < 45; made++) {
        const asset = world.add(rollAsset(random.pick(types), trader.accounts[0]!, random, world.extras));
        world.offer(asset, trade, makeTerms(world, asset, trade, random));
      }
    }
  }
}

const PACKAGES = 96;
/** What the platform doesn't take in packages. */
const covert = 'Rarity_Ancient_Weapon';

/** Several items at one price. The market's favourite is in many of them, some hold one kind only, and `user` sells the first. */
export function stockPackages(world: World, user: User, random: Random): void {
  const liked = world.types
    .filter(({ game, price, rarity, wear }) => game === '730' && price < 60_000 && rarity.key !== covert && wear)
    .sort((one, other) => other.heat - one.heat);
  const cases = world.types.filter(({ holds }) => holds);
  const likely = () => liked[Math.floor(random() ** 2 * 160)]!;
  for (let at = 0; at < PACKAGES; at++) {
    const account = at ? random.pick(random.pick(world.traders).accounts) : user.accounts[0]!;
    const count = at === 2 ? 100 : random.whole(2, 12);
    const only = at % 4 === 1 ? (random.chance(0.4) ? random.pick(cases) : likely()) : undefined;
    const items = Array.from({ length: count }, (_, place) =>
      world.add(rollAsset(only ?? (place || at % 3 ? likely() : liked[0]!), account, random, world.extras)),
    );
    const worth = items.reduce((sum, { type }) => sum + type.price, 0);
    world.offer(items[0]!, 'package', {
      items,
      price: round(worth * random.between(0.84, 1.08)),
      deposit: 0,
      listedAt: Math.round(world.start - minute - random() ** 2 * 20 * day),
      note: '',
      bargain: false,
      secret: false,
    });
  }
}

/**
 * What its owner has paid for it, and whether Steam lets it go. Derived from the id instead of `random`, so that the random sequence of
 * everything after it stays the same.
 */
function remember(asset: Asset): void {
  const chance = Number(asset.id) % 20;
  const paid = Math.round(worthOf(asset) * (0.78 + (Number(asset.id) % 41) / 100));
  if (chance === 0) asset.tradableAt = never;
  else if (chance < 5) asset.boughtFor = paid;
  else if (chance < 12) asset.basePrice = String(paid / 100);
}

/** Fills an inventory with what people have: much that is cheap, some that is dear. */
export function fillInventory(
  world: World,
  account: SteamAccount,
  random: Random,
  count: number,
  coolShare = 0.12,
): void {
  const types = world.types.filter((type) => type.price < 400_000);
  while (count > 0) {
    const type = random.pick(types);
    if (random() > 0.25 + type.heat) continue;
    // Cases, stickers and sprays come in heaps.
    const heap = type.wear ? 1 : Math.min(count, random.whole(1, type.heat > 0.6 ? 12 : 3));
    for (let made = 0; made < heap; made++) {
      const asset = world.add(rollAsset(type, account, random, world.extras));
      if (random.chance(coolShare)) asset.tradableAt = world.start + random.whole(3, 7 * 24) * hour;
      remember(asset);
    }
    count -= heap;
  }
}

/** What can be traded up, by Steam account: so many of each type. The last of the first account are protected by Steam. */
const tradeUpItems: [hashName: string, count: number, isProtected?: boolean][][] = [
  [
    ['Five-SeveN | Jade Rabbit (Minimal Wear)', 6],
    ['MAC-10 | Taotie Bronze (Field-Tested)', 6],
    ['AWP | Midnight Tram (Field-Tested)', 5],
    ['StatTrak™ Five-SeveN | Jade Rabbit (Field-Tested)', 4],
    ['Five-SeveN | Jade Rabbit (Field-Tested)', 2, true],
  ],
  [['UMP-45 | Terracotta (Field-Tested)', 10]],
  [['FAMAS | Gravity Well (Field-Tested)', 10]],
];

/** Gives each of a user's accounts items that fit together in a trade-up. */
export function stockForTradeUps(world: World, accounts: readonly SteamAccount[], random: Random): void {
  accounts.forEach((account, at) => {
    for (const [hashName, count, isProtected] of tradeUpItems[at] ?? []) {
      const type = world.itemTypeNamed('730', hashName)!;
      for (let made = 0; made < count; made++) {
        const asset = world.add(rollAsset(type, account, random, world.extras));
        if (isProtected) Object.assign(asset, { boughtFor: type.price, tradableAt: world.start + 5 * day });
      }
    }
  });
}

/** Thirty cases of two kinds, which can be offered for opening. */
export function stockCases(world: World, account: SteamAccount, random: Random): void {
  const cases = world.types.filter(({ kind }) => kind === 'case');
  for (const [place, count] of [18, 12].entries())
    for (let made = 0; made < count; made++) world.add(rollAsset(cases[place + 1]!, account, random, world.extras));
}

/** A few listings of each kind, of items that stand high up in the lists, so that the seller's side can be seen. */
export function offerOwn(world: World, user: User, random: Random): void {
  const kinds: [Trade, number, secret?: boolean][] = [
    ['sale', 6],
    ['sale', 2, true],
    ['presale', 3],
    ['rent', 4],
    ['transfer', 2],
  ];
  const asked = world.types
    .filter((type) => type.rentable && type.price < 300_000)
    .sort((one, other) => other.heat - one.heat)
    .slice(0, 24);
  for (const [trade, count, secret = false] of kinds) {
    for (let made = 0; made < count; made++) {
      const asset = world.add(rollAsset(random.pick(asked), random.pick(user.accounts), random, world.extras));
      const terms = makeTerms(world, asset, trade, random);
      // Some of what is for rent comes straight out of another lease.
      if (trade === 'rent') asset.tradableAt = made < 2 ? 0 : world.start + (made + 2) * day;
      // Who changes its terms is held to the platform's lowest deposit.
      if (terms.rent) terms.deposit = Math.max(terms.deposit, Math.ceil(asset.type.price * 1.4));
      // One is let without cool-down.
      if (terms.rent && made === 0) Object.assign(terms.rent, { isInstant: true, sublet: true });
      world.offer(asset, trade, { ...terms, secret, listedAt: world.start - random.whole(5, 600) * minute });
    }
  }
}
