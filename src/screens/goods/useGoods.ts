import {
  getAssetPreviews,
  getRentListing,
  getSaleListing,
  getTransferListing,
  type AssetPreview,
} from '@/core/api/market';
import { useApiQuery } from '@/core/net/queries';
import { useEvent } from '@/core/events';
import { useStored } from '@/core/store';
import { gameOf } from '@/trade/listings/item';
import { assetOf, changesOf, isOwn, numberOf, type ListingRecord } from '@/trade/listings/listing';
import type { GoodsDetailParams } from './params';
import { isItemHeader, isTraded, subjectOf } from './subject';

const GONE = 3002;

/**
 * Everything that a page knows of its item: the listing, and what Steam knows. Until the answers are there, what its opener knew.
 * Header, page and bar each ask for it; the questions are sent once.
 */
export function useGoods(params: GoodsDetailParams) {
  const { goodsInfo, from = '' } = params;
  const selectedGame = useStored('SELECTGAME')?.SteamGameID;
  const subject = subjectOf(params);
  const { side, num, isListing } = subject;
  const isTransfer = from === '租赁过户';

  const answer = useApiQuery(
    side === 'rent' ? getRentListing : isTransfer ? getTransferListing : getSaleListing,
    { goodsNum: num },
    { when: isListing, keep: true },
  );
  // An inventory entry that was taken off sale keeps nothing of its listing.
  const loaded = isListing ? answer.data : undefined;
  const listing: ListingRecord = loaded ?? goodsInfo;

  const game = gameOf(listing) || gameOf(goodsInfo) || selectedGame || '730';
  const asset = assetOf(listing) || assetOf(goodsInfo);
  const steam = useApiQuery(getAssetPreviews, { SteamGameId: game, AssetIds: [asset] }, { when: !!asset, keep: true });
  const known = steam.data?.[0];
  const facts: Partial<AssetPreview> = known ?? (goodsInfo as Partial<AssetPreview>);

  // Its price was changed since it was opened: the owner gets the present listing by the old number, nobody else does.
  const present = (loaded && numberOf(loaded, side)) || num;
  const isOurs = isOwn(listing) || (from === '库存' && !!params.isSelf);
  return {
    params,
    side,
    num: present,
    isListing,
    isTransfer,
    listing,
    facts,
    /** What is handed on: all that is known of the item and its offer. */
    record: { ...goodsInfo, ...loaded, ...known, AssetId: asset } as ListingRecord,
    name: listing.GoodsName || goodsInfo.Name || goodsInfo.SPName || facts.GoodsName || '',
    game,
    asset,
    isCs2: game === '730',
    /** The listing itself has answered, not only the list that it stood in. */
    isLoaded: !!loaded,
    isGone: !!answer.latestFailure?.is(GONE),
    /** Why the listing is unknown, or no longer sure after a change. */
    failure: answer.latestFailure,
    factsFailure: steam.latestFailure,
    answeredAt: answer.answeredAt,
    factsAt: steam.answeredAt,
    isKnown: !!steam.data || !!loaded || facts.StockStatus !== undefined,
    /** What Steam knows is on its way, and no list has known it. */
    isWaiting: facts.StockStatus === undefined && (steam.isLoading || (answer.isLoading && !asset)),
    isOurs,
    isTraded: isTraded(params, subject, facts),
    isItemHeader: isItemHeader(params, subject, facts),
    isFavourite: !!(listing.IsFavorite || (side === 'buy' && listing.IsInvolved)),
    /** How share codes and enlarged pictures name the item. */
    code: isListing ? { type: 0 as const, word: present } : { type: 4 as const, word: asset },
    refresh: async () => void (await Promise.all([isListing && answer.refresh(), asset && steam.refresh()])),
    refreshFacts: steam.refresh,
  };
}

export type Goods = ReturnType<typeof useGoods>;

/** Loads the listing anew whenever somebody has changed it. */
export function useChanges({ params, num, asset, isOurs, refresh }: Goods): void {
  const isThis = (changed: unknown) => !!changed && [num, subjectOf(params).num].includes(String(changed));
  const reload = (changed: unknown) => void (isThis(changed) && refresh());
  const reloadAny = (changed: readonly unknown[]) => void (changed.some(isThis) && refresh());
  useEvent('RemoveSellGoods', reloadAny);
  useEvent('RemoveRentGoods', reloadAny);
  useEvent('BackToGoodsDetail', reload);
  useEvent('GoodsCollectionChangeNoti', reload);
  useEvent('ResellSuccessNoti', reload);
  useEvent('ChangeRentTransPrice', (changed) =>
    reloadAny(Array.isArray(changed) ? changed.map((each: { GoodsNum?: string }) => each.GoodsNum) : []),
  );
  // An editor that doesn't say what it has changed may have changed this: its owner gets the present listing by the old number.
  useEvent('AlterGoodsPricesNoti', (notice) => void (isOurs && !changesOf(notice).length && refresh()));
  useEvent(
    'UpdateBasePriceOrMemo',
    (changed) => void ((changed as { AssetId?: string } | undefined)?.AssetId === asset && refresh()),
  );
}
