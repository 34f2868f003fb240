import {
  findItemTypes,
  findRentItemTypes,
  getItemType,
  getNewItemTypes,
  getNewRentItemTypes,
  suggestItemTypes,
  type ItemTypeKey,
  type MarketListQuery,
  type SKUInfo,
} from '@/core/api/market';
import { serve, refuse, type Visit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { yuan } from '@service/records/records';
import { itemTypeRecord } from '@service/trade/itemTypeRecord';
import type { ItemType, Listing, Offers, SteamGame, Trade, World } from '@service/world';
import { sumUp } from '@service/world/shelves';
import { boxesOf } from '@service/trade/cases/boxes';

/** "ak47" finds the AK-47, and "ak霓虹" needs no blank. */
const plain = (text: string) =>
  text
    .toLowerCase()
    .replace(/-/g, '')
    .replace(/[|★™()（）·、,，'"“”]/g, ' ')
    .replace(/\p{Script=Han}+/gu, ' $& ')
    .trim();

/**
 * Every word must occur in the name, in either language, or in its order's number. Letters count where a word begins: "ak" doesn't
 * find every StatTrak.
 */
export function matchesWords({ name }: Pick<ItemType, 'name'>, text: string, number = ''): boolean {
  const all = plain(`${name.join(' ')} ${number}`);
  return plain(text)
    .split(/\s+/)
    .every((word) => (/^[a-z]+$/.test(word) ? new RegExp(`(?<![a-z])${word}`).test(all) : all.includes(word)));
}

/** The trade-up's filter has a rarity of its own for knives and gloves. */
const valuesOf = (type: ItemType): Record<string, (string | undefined)[] | undefined> => ({
  Rarity: [type.rarity.key, ...(['CSGO_Type_Knife', 'Type_Hands'].includes(type.typeKey) ? ['Rarity_Gold'] : [])],
  Quality: [type.quality.key],
  Exterior: [type.exterior?.key],
  ItemSet: [type.collection?.key],
});

type Conditions = Partial<MarketListQuery>;

/** Some owners of items that aren't rented out waive the rent for a lease of eight days. */
export const isRentFree = ({ trade, rent, asset }: Listing): boolean =>
  trade === 'rent' && !!rent && rent.minDays <= 8 && Number(asset.id) % 4 === 0 && asset.tradableAt <= Date.now();

/** 0 and empty texts set no bound: the app's lists differ in what they send. */
export const within = (value: number | undefined, from: unknown, to: unknown): boolean =>
  (!Number(from) || (value ?? -1) >= Number(from)) && (!Number(to) || (value ?? Infinity) <= Number(to));

/** The conditions on the item type itself, not on its listings. */
export function matchesType(type: ItemType, { GoodsType, Property, Color, SkinId, GoodsName }: Conditions): boolean {
  if (
    GoodsType?.length &&
    !GoodsType.some(
      // An empty id is no condition.
      ({ TypeId, SubTypeId }) =>
        !TypeId || (TypeId === type.group && (!SubTypeId?.length || SubTypeId.includes(type.sub))),
    )
  )
    return false;
  const values = valuesOf(type);
  if (Property?.some(({ Key, Values }) => Values.length > 0 && !Values.some((value) => values[Key]?.includes(value))))
    return false;
  if (Color?.length && !type.colours.some((colour) => Color.includes(colour))) return false;
  if (SkinId?.length && !SkinId.some((id) => String(id) === String(type.paintIndex))) return false;
  return !GoodsName || matchesWords(type, GoodsName);
}

/** The conditions that hold for single listings; `undefined` when there are none. */
export function listingTest({
  Stickers,
  Keychains,
  IsAnXinBuy,
  IsSaveReturn,
  SupportRentFree,
}: Conditions): ((listing: Listing) => boolean) | undefined {
  const tests: ((listing: Listing) => boolean)[] = [];
  for (const { StickerId, Slot, Wear } of Stickers ?? []) {
    // A sticker that is listed four times must be applied four times.
    const wanted = Stickers!.filter((other) => other.StickerId === StickerId && other.Slot === Slot).length;
    tests.push(
      ({ asset }) =>
        asset.stickers.filter(
          ({ type, slot, wear }) =>
            type.id === String(StickerId) && (Slot < 0 || slot === Slot) && (Wear !== 0 || wear === 0),
        ).length >= wanted,
    );
  }
  // Charms themselves aren't weapons that carry one.
  for (const { KeychainId } of Keychains ?? [])
    tests.push(({ asset }) => asset.charm?.type.id === String(KeychainId) && asset.type !== asset.charm.type);
  // A seller's promises hold for plain sales only.
  if (IsAnXinBuy) tests.push(({ seller, trade }) => trade === 'sale' && seller.promises.safeBuy);
  if (IsSaveReturn) tests.push(({ seller, trade }) => trade === 'sale' && seller.promises.saveReturn);
  if (SupportRentFree) tests.push(isRentFree);
  return tests.length ? (listing) => tests.every((test) => test(listing)) : undefined;
}

const bound = (value: number | string | undefined, open: number) =>
  value === undefined || value === '' ? open : Number(value);

interface Row {
  type: ItemType;
  offers: Offers;
  lease?: Listing;
}

function findRows(world: World, trade: Trade, query: MarketListQuery): Row[] {
  const steamGame = gameOf(query.GameId);
  const test = listingTest(query);
  const from = bound(query.StartPice, 0);
  const to = bound(query.EndPice, Infinity) || Infinity;
  const rows: Row[] = [];
  for (const type of world.types) {
    if (type.game !== steamGame || !matchesType(type, query)) continue;
    const listings = world.offered(type, trade);
    // In the rent-transfer zone each lease is a row of its own.
    const found: Row[] =
      trade === 'transfer'
        ? [...listings]
            .filter((listing) => !test || test(listing))
            .map((lease) => ({ type, lease, offers: sumUp([lease]) }))
        : [{ type, offers: test ? sumUp([...listings].filter(test)) : world.offers(type, trade) }];
    rows.push(
      ...found.filter(({ offers }) => offers.count > 0 && yuan(offers.bottom) >= from && yuan(offers.bottom) <= to),
    );
  }
  const down = query.SortType === 1 ? 1 : -1;
  const value = {
    4: ({ offers }: Row) => offers.bottom,
    13: ({ offers }: Row) => offers.bottom,
    7: ({ offers }: Row) => offers.deposit,
  }[query.Sort];
  return value ? rows.sort((one, other) => (value(one) - value(other)) * down) : rows;
}

/** One page of a list; pages count from 1. */
export const page = <Item>(
  items: readonly Item[],
  { PageIndex, PageSize }: { PageIndex: number; PageSize: number },
): Item[] => items.slice((PageIndex - 1) * PageSize, PageIndex * PageSize);

/** The case that an item comes from, where that is traded. */
function boxRecord(type: ItemType, visit: Visit): SKUInfo | null {
  const box = boxesOf(visit.world).find(
    ({ type: traded, items }) => traded && items.some(({ family }) => family === type.family),
  )?.type;
  return box ? { ...itemTypeRecord(box, visit), GoodsNum: box.id } : null;
}

function answerRows(trade: Trade, query: MarketListQuery, visit: Visit) {
  const rows = findRows(visit.world, trade, query);
  const record = ({ type, offers, lease }: Row): SKUInfo => ({
    ...itemTypeRecord(type, visit, lease ? {} : { [trade]: offers }),
    ...(lease && { BottomPrice: yuan(lease.price) }),
    ...(trade !== 'rent' && {
      GoodsNum: type.id,
      RentGoodsNum: lease?.num ?? '',
      BoxGoodsModel: boxRecord(type, visit),
    }),
  });
  return { PageResult: page(rows, query).map(record), TotalRecord: rows.length };
}

serve(findItemTypes, (query, visit) =>
  answerRows(query.IsPreSale ? 'presale' : query.IsRentTransfer ? 'transfer' : 'sale', query, visit),
);
serve(findRentItemTypes, (query, visit) => answerRows('rent', query, visit));

/** What was listed last, each skin once. */
function newest(trade: Trade, steamGame: SteamGame, count: number, visit: Visit): { GoodsList: SKUInfo[] }[] {
  const { world } = visit;
  const families = new Set<string>();
  const types = world.types
    .filter((type) => type.game === steamGame && world.offers(type, trade).count > 0)
    .sort((one, other) => world.offers(other, trade).newest - world.offers(one, trade).newest)
    .filter(({ family }) => !families.has(family) && families.add(family));
  return [{ GoodsList: types.slice(0, count).map((type) => itemTypeRecord(type, visit)) }];
}

serve(getNewItemTypes, ({ count, gameId }, visit) => newest('sale', gameOf(gameId), Number(count), visit));
serve(getNewRentItemTypes, ({ count }, visit) => newest('rent', '730', Number(count), visit));

/** Finds the item type that a request names, by id or by name. */
export function namedType(key: ItemTypeKey, world: World): ItemType | undefined {
  if ('Id' in key) return world.itemType(key.Id);
  return 'HashName' in key
    ? world.itemTypeNamed(gameOf(key.GameId), key.HashName)
    : world.itemTypeNamed(gameOf(key.gameId), key.hashName);
}

serve(getItemType, (key, visit) => {
  const type = namedType(key, visit.world);
  return type ? itemTypeRecord(type, visit) : refuse(3002, '该饰品不存在');
});

serve(suggestItemTypes, ({ SearchValue, SearchType, GameId }, visit) => {
  // The hall of weapon cases.
  if (SearchType === '6')
    return boxesOf(visit.world)
      .filter(({ kind, type }) => (kind === 'case' || kind === 'capsule') && matchesWords(type!, SearchValue))
      .map(({ type }) => itemTypeRecord(type!, visit));
  const trade = SearchType === '1' ? 'sale' : 'rent';
  return visit.world.types
    .filter(
      (type) =>
        type.game === gameOf(GameId) &&
        (SearchType === '10'
          ? [...visit.world.offered(type, trade)].some(isRentFree)
          : visit.world.offers(type, trade).count > 0) &&
        matchesWords(type, SearchValue),
    )
    .slice(0, 20)
    .map((type) => itemTypeRecord(type, visit));
});
