import { hasId, sameId, type Id } from '@/core/helpers/sameId';
import { CS2, useGameOf } from '@/core/account/selectedGame';
import {
  getAssetPreviews,
  getRentListing,
  getSaleListing,
  getTransferListing,
  type AssetPreview,
} from '@/core/api/market';
import { useEffect, useEffectEvent, useRef } from 'react';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { filled } from '@/core/helpers/checks';
import { useEvent } from '@/core/events';
import { gameOf } from '@/trade/listings/item';
import { assetOf, isOwn, numberOf, type ListingRecord } from '@/trade/listings/listing';
import { removeGone } from '@/trade/listings/removeListings';
import { isOver } from './bar';
import type { GoodsDetailParams } from './params';
import { isItemHeader, isTraded, subjectOf } from './subject';

/**
 * The listing of the page, with Steam's details of the item. Starts with the data that the opener has passed. Header, page and trade bar each
 * call this hook, and share its queries.
 */
export function useGoods(params: GoodsDetailParams) {
  const { goodsInfo, from = '' } = params;
  const subject = subjectOf(params);
  const { side, num, isListing } = subject;
  const isTransfer = from === '租赁过户';

  const call = side === 'rent' ? getRentListing : isTransfer ? getTransferListing : getSaleListing;
  const query = useApiQuery(call, { goodsNum: num }, { when: isListing, keep: true });
  // When an inventory entry is taken off sale, the cached listing no longer applies.
  const loaded = isListing ? query.data : undefined;
  const offered: ListingRecord = loaded ?? goodsInfo;

  const game = useGameOf(gameOf(offered) || gameOf(goodsInfo));
  const asset = assetOf(offered) || assetOf(goodsInfo);
  const steam = useApiQuery(
    getAssetPreviews,
    { SteamGameId: game, AssetIds: [asset] },
    { when: !!asset, keep: true, empty: [] },
  );
  const known = steam.data?.[0];
  // Without Steam's details, the opener's row is all that is known about the item.
  const facts: Partial<AssetPreview> = known ?? (goodsInfo as Partial<AssetPreview>);
  const { PaintWear, PaintSeed, PaintLabel, PaintSeedLabel, Stickers, Keychains, Gems } = facts;
  const item = { PaintWear, PaintSeed, PaintLabel, PaintSeedLabel, Stickers, Keychains, Gems };
  // Servers may omit `Total` when it is 0, which means sold or off sale. Leases and the opener's row have no `Total`.
  const count = loaded && !isTransfer && { Total: loaded.Total ?? 0 };
  const listing: ListingRecord = { ...item, ...filled(offered), ...filled(known), ...count, AssetId: asset };

  // After a price change, a request with the old number returns the new listing, for the owner and for buyers with a private sale's code.
  const present = (loaded && numberOf(loaded, side)) || num;
  const isGone = !!query.latestFailure?.isGone || (!!loaded && isOver({ listing, params }));
  const isOurs = isOwn(listing) || (from === '库存' && !!params.isSelf);
  return {
    params,
    side,
    num: present,
    isListing,
    isTransfer,
    /** The listing with the item's details. Once it has loaded, prices and terms come from the response alone, not from the opener's row. */
    listing,
    facts,
    name: listing.GoodsName || goodsInfo.Name || goodsInfo.SPName || facts.GoodsName || '',
    game,
    asset,
    isCS2: game === CS2,
    /** Whether the listing has loaded. Before that, only the opener's row is known. */
    isLoaded: !!loaded,
    /** Whether the listing is sold or off sale. Its owner can still load it, with a count of 0. */
    isGone,
    /** Why the listing couldn't be loaded or reloaded. */
    failure: query.latestFailure,
    answeredAt: query.answeredAt,
    /** The query for Steam's details. */
    steam,
    isKnown: !!steam.data || !!loaded || facts.StockStatus !== undefined,
    /** Whether Steam's details are still loading, and the opener hasn't passed them. */
    isWaiting: facts.StockStatus === undefined && (steam.isLoading || (query.isLoading && !asset)),
    isOurs,
    isTraded: isTraded(params, subject, facts),
    isItemHeader: isItemHeader(params, subject, facts),
    isFavourite: !!(listing.IsFavorite || (side === 'buy' && listing.IsInvolved)),
    /** The type and id that share codes and large pictures use for the item. */
    code: isListing && !isGone ? { type: 0 as const, word: present } : { type: 4 as const, word: asset },
    /** Marks the listing as off sale without waiting for a reload. Not for leases, where only the response can tell. */
    end: () => void (!isTransfer && editResponse(call, { goodsNum: num }, (now) => ({ ...now, Total: 0 }))),
    refresh: async () => void (await Promise.all([isListing && query.refresh(), asset && steam.refresh()])),
  };
}

export type Goods = ReturnType<typeof useGoods>;

/** Reloads the listing when another screen reports it as sold. When it is gone, removes it from the lists below. */
export function useChanges({ params, num, side, isGone, isTransfer, refresh }: Goods): void {
  /** The number that was already removed from the lists. */
  const removed = useRef<Id>(undefined);
  const isThis = (changed: Id) => !!changed && hasId([num, subjectOf(params).num], changed);
  const noteRemoval = (changed: readonly Id[]) => {
    if (!changed.some(isThis)) return;
    removed.current = num;
    if (!isGone) void refresh();
  };
  useEvent('RemoveSellGoods', noteRemoval);
  useEvent('RemoveRentGoods', noteRemoval);
  useEvent('RemoveTransferGoods', noteRemoval);

  const removeFromLists = useEffectEvent(() => {
    if (!num || sameId(removed.current, num)) return;
    removeGone(isTransfer ? 'transfer' : side === 'rent' ? 'rent' : 'sale', [num]);
  });
  useEffect(() => {
    if (isGone) removeFromLists();
  }, [isGone]);
}
