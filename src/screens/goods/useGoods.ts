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
 * The page's listing, with what Steam knows of the item. Until the responses are there, it is what the opener passed.
 * Header, page and bar each call this hook; the queries are shared.
 */
export function useGoods(params: GoodsDetailParams) {
  const { goodsInfo, from = '' } = params;
  const subject = subjectOf(params);
  const { side, num, isListing } = subject;
  const isTransfer = from === '租赁过户';

  const call = side === 'rent' ? getRentListing : isTransfer ? getTransferListing : getSaleListing;
  const query = useApiQuery(call, { goodsNum: num }, { when: isListing, keep: true });
  // An inventory entry that was taken off sale loses all fields of its listing.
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
  // Without Steam's facts, the opener's row is all that is known of the item itself.
  const facts: Partial<AssetPreview> = known ?? (goodsInfo as Partial<AssetPreview>);
  const { PaintWear, PaintSeed, PaintLabel, PaintSeedLabel, Stickers, Keychains, Gems } = facts;
  const item = { PaintWear, PaintSeed, PaintLabel, PaintSeedLabel, Stickers, Keychains, Gems };
  // Servers may leave out the 0 of what is sold or off sale. A lease has no count, nor has the opener's row.
  const count = loaded && !isTransfer && { Total: loaded.Total ?? 0 };
  const listing: ListingRecord = { ...item, ...filled(offered), ...filled(known), ...count, AssetId: asset };

  // After a price change the server returns the present listing for the old number: to its owner, and to whoever has a private sale's code.
  const present = (loaded && numberOf(loaded, side)) || num;
  const isGone = !!query.latestFailure?.isGone || (!!loaded && isOver({ listing, params }));
  const isOurs = isOwn(listing) || (from === '库存' && !!params.isSelf);
  return {
    params,
    side,
    num: present,
    isListing,
    isTransfer,
    /** With the facts of its item. Prices and terms are always the listing's own, never those of the opener's row once it has loaded. */
    listing,
    facts,
    name: listing.GoodsName || goodsInfo.Name || goodsInfo.SPName || facts.GoodsName || '',
    game,
    asset,
    isCS2: game === CS2,
    /** The listing itself has loaded; before that there is only the row of the opener's list. */
    isLoaded: !!loaded,
    /** Sold or off sale. Its owner still gets the record, with nothing left of it. */
    isGone,
    /** Why the listing couldn't be loaded, or reloaded after a change. */
    failure: query.latestFailure,
    answeredAt: query.answeredAt,
    /** The query of the facts. */
    steam,
    isKnown: !!steam.data || !!loaded || facts.StockStatus !== undefined,
    /** The Steam facts are loading, and the opener didn't have them. */
    isWaiting: facts.StockStatus === undefined && (steam.isLoading || (query.isLoading && !asset)),
    isOurs,
    isTraded: isTraded(params, subject, facts),
    isItemHeader: isItemHeader(params, subject, facts),
    isFavourite: !!(listing.IsFavorite || (side === 'buy' && listing.IsInvolved)),
    /** How share codes and enlarged pictures identify the item. */
    code: isListing && !isGone ? { type: 0 as const, word: present } : { type: 4 as const, word: asset },
    /** Its owner has taken it off sale: nobody waits for the response that says so, too. Of a lease only the response can tell. */
    end: () => void (!isTransfer && editResponse(call, { goodsNum: num }, (now) => ({ ...now, Total: 0 }))),
    refresh: async () => void (await Promise.all([isListing && query.refresh(), asset && steam.refresh()])),
  };
}

export type Goods = ReturnType<typeof useGoods>;

/** Reloads the listing when it was sold meanwhile. One that turns out to be gone leaves the lists below, too. */
export function useChanges({ params, num, side, isGone, isTransfer, refresh }: Goods): void {
  /** The lists have removed this number already. */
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
