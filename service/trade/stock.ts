import type { StockItem, StockOwner } from '@/core/api/stock';
import { refuse, type SignedVisit, type Visit } from '../core/dispatch';
import { gameOf } from '../records/games';
import { previewRecord } from '../records/listingRecords';
import { yuan } from '../records/records';
import type { Asset } from '../world';
import { never, serverTime } from '../world/time';

/** A user's inventory, as lists, selling and supplying see it. */

/**
 * A user's items of one game in the named accounts: what can be sold comes first, and of that the newest. What is rented out is with
 * its renter.
 */
export function stockOf({ user }: SignedVisit, { SteamGameId, SteamId, SteamGroups }: StockOwner): Asset[] {
  const ids = SteamGroups?.length ? SteamGroups : [SteamId];
  const accounts =
    String(ids[0]) === '-1'
      ? user.accounts.filter(({ hidden }) => !hidden)
      : user.accounts.filter(({ steamId }) => ids.includes(steamId));
  if (!accounts.length) refuse(500, ['该Steam账号不属于当前用户', 'This Steam account belongs to somebody else']);
  const game = gameOf(SteamGameId);
  const items = accounts
    .flatMap(({ inventory }) => [...inventory].reverse())
    .filter(({ type, rent }) => type.game === game && rent?.trade !== 'transfer');
  const free = new Set(items.filter((asset) => canPublish(asset)));
  return [...free, ...items.filter((asset) => !free.has(asset))];
}

/** Refuses a cost price that is none. */
export function checkBasePrice(price: string): void {
  if (!/^\d+(\.\d{0,2})?$/.test(price)) refuse(500, ['成本价不正确', 'This isn’t a price']);
}

export const isCooling = ({ tradableAt }: Asset): boolean => tradableAt > Date.now() && tradableAt !== never;

/**
 * What the platform does with an item. 1: nothing. On sale 2, in pre-sale 8, for rent 4, both 6; the same with an order that isn't paid
 * yet 3, 5 and 7. 9: sold, and not yet handed over, or in a furnace. In a package 10, ordered 11.
 */
export function statusOf({ sale, rent, pack, heldBy }: Asset): number {
  if (heldBy && ![sale, rent, pack].some((listing) => listing?.state === 'ordered')) return 9;
  if (pack) return pack.state === 'ordered' ? 11 : 10;
  const ordered = sale?.state === 'ordered' || rent?.state === 'ordered' ? 1 : 0;
  if (sale && rent) return 6 + ordered;
  if (sale) return ordered ? 3 : sale.trade === 'presale' ? 8 : 2;
  if (rent) return 4 + ordered;
  return 1;
}

/** Whether it can be put on sale. In its cool-down only CS2 items can, on pre-sale. */
export const canPublish = (asset: Asset): boolean =>
  statusOf(asset) === 1 && asset.tradableAt !== never && (!isCooling(asset) || asset.type.game === '730');

/** What its owner has paid, in fen: what they say, or else what it was bought for here; `undefined` when the platform doesn't know. */
export const basePriceOf = ({ boughtFor, basePrice }: Asset): number | undefined =>
  basePrice ? Math.round(Number(basePrice) * 100) : boughtFor;

function itemRecord(asset: Asset, visit: Visit): StockItem {
  const { type, account, sale, rent, tradableAt } = asset;
  const isFree = canPublish(asset);
  const facts = previewRecord(asset, visit);
  const paid = basePriceOf(asset);
  return {
    AssetId: facts.AssetId,
    GoodsId: facts.GoodsId,
    GoodsName: facts.GoodsName,
    HashName: facts.HashName,
    Icon: facts.Icon,
    GoodsImg: facts.Icon,
    View: facts.View,
    Property: facts.Property,
    TypeKey: facts.TypeKey,
    PaintWear: facts.PaintWear,
    PaintLabel: facts.PaintLabel,
    PaintSeedLabel: facts.PaintSeedLabel,
    Stickers: facts.Stickers,
    Keychains: facts.Keychains,
    Gems: facts.Gems,
    Memo: facts.Memo,
    StockId: asset.stockId,
    SteamId: account.steamId,
    SupportRent: type.rentable,
    ReferencePrice: yuan(type.price),
    BasePrice: paid === undefined ? null : yuan(paid),
    IsZelBuy: asset.boughtFor !== undefined,
    Status: statusOf(asset),
    CanPublish: isFree,
    Tradable: tradableAt <= Date.now(),
    TradableExpires: serverTime(tradableAt || visit.world.start),
    // Steam protects what was traded a short time ago.
    Sealed: asset.boughtFor !== undefined && isCooling(asset),
    IsShowSubSidy: isFree && !isCooling(asset) && type.heat > 0.8 && type.price > 5000,
    FrauDwarnings: facts.FrauDwarnings ? [facts.FrauDwarnings] : [],
    Visible: !!account.owner.shop.online && !sale?.secret,
    SellGoodsNum: sale?.num ?? '',
    RentGoodsNum: rent?.num ?? '',
    IsShowLabel: false,
    Items: [],
  };
}

/** A row for each group of identical items. It is in its cool-down for as long as one of those that can be listed. */
export function stockRecord(group: readonly Asset[], visit: Visit): StockItem {
  const items = group.map((asset) => itemRecord(asset, visit));
  const free = group.filter((_, at) => items[at]!.CanPublish);
  const last = Math.max(...free.map(({ tradableAt }) => tradableAt));
  return {
    ...items[0]!,
    ...(group.length > 1 && {
      CanPublish: free.length > 0,
      IsShowLabel: true,
      ...(free.length > 0 && { TradableExpires: serverTime(last || visit.world.start) }),
    }),
    Items: items,
  };
}

/** What distinguishes one item from others of its type. */
const isUnique = ({ wear, charm, stickers, gems, nameTag }: Asset) =>
  wear !== undefined || !!charm || stickers.length > 0 || gems.length > 0 || !!nameTag;

/** Puts the identical items of an account together, each group where its first one stands. */
export function merge(assets: readonly Asset[]): Asset[][] {
  const groups = new Map<string, Asset[]>();
  for (const asset of assets) {
    const kind = isUnique(asset) ? asset.id : `${asset.account.steamId} ${asset.type.id}`;
    const group = groups.get(kind);
    if (group) group.push(asset);
    else groups.set(kind, [asset]);
  }
  return [...groups.values()];
}
