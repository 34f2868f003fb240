import type { ItemType } from './items';
import type { SteamAccount } from './people';
import type { Random } from './random';
import { fadeOf, tierOf } from './patterns';
import { phases } from './terms';
import type { Listing } from './shelves';

interface AppliedSticker {
  type: ItemType;
  slot: number;
  /** How much is scraped off, 0 to 1. */
  wear: number;
}

/** One item that somebody owns. */
export interface Asset {
  id: string;
  /** The platform's number for it, which selling and delisting use. */
  stockId: string;
  type: ItemType;
  readonly account: SteamAccount;
  wear?: number;
  /** The pattern, 0 to 1000. */
  seed?: number;
  phase?: (typeof phases)[number];
  stickers: AppliedSticker[];
  /** A charm on a weapon, or of the charm itself. */
  charm?: { type: ItemType; pattern: number };
  gems: ItemType[];
  nameTag?: string;
  /** Pictures that people have asked for: of both sides, and in a hand. */
  views?: Set<'sides' | 'hand'>;
  /** The owner's note, and the price they paid. */
  memo?: string;
  basePrice?: string;
  /** Bought on the platform, for so many fen. */
  boughtFor?: number;
  /** Tradable on Steam from this time on; 0: always, `never`: not at all. */
  tradableAt: number;
  /** What has taken it: an order, a lease or a game. */
  readonly heldBy?: object;
  /** What gets it after that, such as the purchase of an item that is still on its way to its seller. */
  readonly nextFor?: object;
  /** Its live listings. An item can be on sale and for rent at once. */
  sale?: Listing;
  rent?: Listing;
  /** The package that it is sold in. */
  pack?: Listing;
}

/** Item types that can be applied to others. */
export interface Extras {
  stickers: ItemType[];
  patches: ItemType[];
  charms: ItemType[];
  gems: ItemType[];
}

const nameTags = ['别抢我的', '传家宝', 'Do not drop', '今晚必胜', 'lucky one', '借的，要还'];

/** Makes one item of a type, with random wear, pattern and extras. */
export function rollAsset(type: ItemType, account: SteamAccount, random: Random, extras: Extras): Asset {
  const asset: Asset = {
    id: random.digits(11),
    stockId: random.digits(10),
    type,
    account,
    stickers: [],
    gems: [],
    tradableAt: 0,
  };

  if (type.wear) {
    const [from, to] = type.wear;
    asset.wear = Number((from + (to - from) * random.between(0.01, 0.99)).toFixed(14));
    asset.seed = random.whole(0, 1000);
    if (type.special === 'phases') {
      let share = random();
      asset.phase = phases.find((phase) => (share -= phase.share) < 0) ?? phases[0]!;
    }
    const weapon = type.typeKey !== 'Type_Hands' && type.typeKey !== 'CSGO_Type_Knife';
    if (weapon && random.chance(0.34)) {
      const favourite = random.pick(extras.stickers);
      const same = random.chance(0.3);
      const count = random.whole(1, 5);
      for (let slot = 0; slot < count; slot++) {
        const wear = random.chance(0.75) ? 0 : Math.round(random.between(0.05, 0.95) * 100) / 100;
        asset.stickers.push({ type: same ? favourite : random.pick(extras.stickers), slot, wear });
      }
    }
    if (weapon && random.chance(0.09))
      asset.charm = { type: random.pick(extras.charms), pattern: random.whole(1, 99999) };
    if (random.chance(0.03)) asset.nameTag = random.pick(nameTags);
  } else if (type.charm) {
    asset.charm = { type, pattern: random.whole(1, 99999) };
  } else if (type.kind === 'agent' && random.chance(0.3)) {
    asset.stickers = [{ type: random.pick(extras.patches), slot: 0, wear: 0 }];
  } else if (type.game === '570') {
    if (type.typeKey === 'socket_gem') asset.gems = [type];
    else if (type.price > 2000 && random.chance(0.4)) asset.gems = [random.pick(extras.gems)];
  }
  return asset;
}

/** An item's value relative to its type: by pattern, wear and extras. */
export function worthOf(asset: Asset): number {
  const { type, wear, seed } = asset;
  let worth = type.price * (asset.phase?.worth ?? 1);
  if (type.wear && wear !== undefined) worth *= 1.05 - (0.1 * (wear - type.wear[0])) / (type.wear[1] - type.wear[0]);
  if (seed !== undefined && type.special === 'fade') worth *= 0.8 + (fadeOf(seed) - 0.8) * 2;
  if (seed !== undefined && type.special === 'temper') worth *= [1, 3.2, 1.9, 1.5, 1.2][tierOf(seed)]!;
  for (const sticker of asset.stickers)
    if (sticker.wear === 0) worth += Math.min(sticker.type.price * 0.06, type.price * 0.2);
  return worth;
}
