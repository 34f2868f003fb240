import { refuse } from '../core/dispatch';
import { avatar } from '../pictures/address';
import type { Asset } from './assets';
import { hash, type Random } from './random';
import { day } from './time';

export interface SteamAccount {
  steamId: string;
  name: string;
  avatar: string;
  owner: User;
  hidden: boolean;
  /** The Steam login has run out and must be renewed. */
  expired: boolean;
  /** Without a Steam login, too, but the app doesn't ask for one by itself. */
  signedOut?: boolean;
  /** The authenticator is held in the app. */
  guarded: boolean;
  tradeLink: string;
  /** The key of Steam's web API. */
  apiKey: string;
  /** Nobody can look into the inventory. */
  isPrivate?: boolean;
  /** Nobody can see its friends. */
  hidesFriends?: boolean;
  /** Steam doesn't let it trade, or holds its trades back. */
  limit?: 'restricted' | 'held';
  readonly inventory: ReadonlySet<Asset>;
}

export interface User {
  id: string;
  name: string;
  avatar: string;
  phone: string;
  since: number;
  /** Real-name certified. */
  certified: boolean;
  /** The first visible account is the default one, unless another is named here. */
  accounts: SteamAccount[];
  defaultSteamId?: string;
  shop: { online: boolean; notice: string };
  /** What the seller card shows: deliveries of the last seven days. */
  delivery: { fast: boolean; automatic: boolean; rate: number; minutes: number; missed: number };
  /** Covers the buyer when an item isn't delivered; takes items back; takes unsettled money. */
  promises: { compensation: boolean; safeBuy: boolean; saveReturn: boolean };
  /** Trades of the last 30 days, money in fen; shown to buyers only when `open`. */
  record: {
    open: boolean;
    saved: number;
    accounts: number;
    sold: number;
    soldFor: number;
    bought: number;
    boughtFor: number;
  };
  /** Ids of item types and numbers of listings. */
  favourites: { types: Set<string>; listings: Set<string> };
  /** Buyers may make counter-offers. */
  takesOffers: boolean;
}

/** A user's grade in trade-ups, 0 to 4. */
export const levelOf = ({ id }: User): number => hash(`${id} level`) % 5;

export const traderNames = [
  '南巷老李',
  '一只鱼',
  '北纬三十度',
  '阿茶',
  '凌晨三点半',
  '橘子汽水',
  '不加香菜',
  '风从海上来',
  '小满',
  '老周的铺子',
  '半糖去冰',
  '七月流火',
  '木头人',
  '慢慢来',
  '灯下黑',
  '山有木兮',
  '拾荒少年',
  '雨天营业',
  '白日梦邮局',
  '大橘为重',
  '河边的错误',
  '卖刀不卖艺',
  '三号桌',
  '旧时光',
  '听风者',
  '沙漏倒置',
  '云朵收藏家',
  '有间小店',
  '阿布',
  '蓝色巴士',
  'Mika',
  'northwind',
  'Old Tom',
  'pixelbaker',
  'Juno_cs',
  'lowtide',
  'Rafael',
  'tinfoil',
  'Saskia',
  'dusk2dawn',
  'Benno',
  'quietstorm',
  'Ottilie',
  'paperboat',
  'Kjell',
  'moonrake',
  'Tilda',
  'copperfox',
  'Anselm',
  'greenlight',
  'Vesper',
  'slowtrain',
  'Marlo',
  'nightbus',
  'Imke',
  'saltwater',
  'Jonas K',
  'thimble',
  'Ravn',
  'sidewalk',
];

/** The lowest Steam id. Trade links contain the difference to it. */
const firstSteamId = 76561197960265728n;

/** The id of the account that a trade link names as its `partner`. */
export const steamIdOf = (partner: string | number): string => String(firstSteamId + BigInt(partner));

export const makeApiKey = (steamId: string): string =>
  hash(`${steamId} key`).toString(16).toUpperCase().padStart(8, '0').repeat(4);

/** An account at Steam; a `steamId` names one that is there already. */
export function makeAccount(owner: User, random: Random, name = owner.name, steamId?: string): SteamAccount {
  const number = steamId ? Number(BigInt(steamId) - firstSteamId) : random.whole(40_000_000, 1_600_000_000);
  const account: SteamAccount = {
    steamId: steamIdOf(number),
    name,
    avatar: avatar(`${name} steam`),
    owner,
    hidden: false,
    expired: false,
    guarded: false,
    tradeLink: `https://steamcommunity.com/tradeoffer/new/?partner=${number}&token=${random.digits(8)}`,
    apiKey: makeApiKey(steamIdOf(number)),
    inventory: new Set(),
  };
  owner.accounts.push(account);
  return account;
}

/** A user's first Steam account: where things go unless they say otherwise. */
export const needAccount = ({ accounts }: User): SteamAccount =>
  accounts[0] ?? refuse(900101, ['请先绑定Steam账号', 'Please link a Steam account first']);

/** Where things go: the Steam account that a request names, or the user's first. */
export const chosenAccount = (user: User, id: unknown): SteamAccount =>
  id
    ? (user.accounts.find(({ steamId }) => steamId === String(id)) ??
      refuse(300107, [
        '收货账号不属于当前用户，请重新选择',
        'This receiving account isn’t yours. Please choose another.',
      ]))
    : needAccount(user);

export function makeUser(random: Random, start: number, person: { name: string; phone: string }): User {
  const automatic = random.chance(0.3);
  const sold = random.whole(4, 900);
  const bought = random.whole(2, 400);
  return {
    ...person,
    id: random.digits(9),
    avatar: avatar(person.name),
    since: start - random.whole(40, 2200) * day,
    certified: true,
    accounts: [],
    shop: { online: true, notice: '' },
    delivery: {
      fast: automatic || random.chance(0.4),
      automatic,
      rate: Math.round(random.between(0.86, 1) * 1000) / 1000,
      minutes: automatic ? random.whole(1, 4) : random.whole(3, 240),
      missed: random.chance(0.7) ? 0 : random.whole(1, 5),
    },
    promises: { compensation: random.chance(0.45), safeBuy: random.chance(0.35), saveReturn: random.chance(0.3) },
    record: {
      open: random.chance(0.5),
      saved: sold + bought,
      accounts: random.whole(1, 6),
      sold,
      soldFor: sold * random.whole(2_000, 60_000),
      bought,
      boughtFor: bought * random.whole(2_000, 60_000),
    },
    favourites: { types: new Set(), listings: new Set() },
    takesOffers: true,
  };
}

/** The id of a user who registered by phone is the number, scrambled by a reversible multiplication modulo 10^14. */
const ring = 10n ** 14n;
const factor = 73_939_133_257_931n;
const back = inverse(factor);

/** The modular inverse, by Newton's method: each step doubles the number of correct digits. */
function inverse(number: bigint): bigint {
  let found = 1n;
  for (let step = 0; step < 6; step++) found = (found * (2n - number * found)) % ring;
  return (found + ring) % ring;
}

/** Empty without a phone: then the account’s number is made up. */
export const phoneOf = ({ phone }: User): string => (phone.startsWith('100') ? '' : phone);

export const idOfPhone = (phone: string): string => String((BigInt(`1${phone}`) * factor) % ring).padStart(14, '0');

export const phoneOfId = (id: string): string | undefined =>
  /^\d{14}$/.test(id) ? /^1(\d{5,12})$/.exec(String((BigInt(id) * back) % ring))?.[1] : undefined;
