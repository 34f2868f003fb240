import type { Id } from '@/core/helpers/sameId';
import type { AssetPreview } from '@/core/api/market';
import { numberOf, type Side } from '@/trade/listings/listing';
import type { GoodsDetailParams } from './params';

/** What a page shows: a listing, known by its number, or an item that isn't offered. */
type Subject = { isListing: true; side: Side; num: Id } | { isListing: false; side: Side; num: '' };

/** Openers that pass an item without a listing. */
const bare = ['订单', '分享1', '扫一扫1', '产物'];
/** An inventory entry in one of these states isn't offered. */
const unlisted = [1, 10, 11];

/** One's own entry can be on sale and for rent at once: then the sale is shown. */
function ownSubject({ Status, SellGoodsNum, RentGoodsNum }: GoodsDetailParams['goodsInfo'], side: Side): Subject {
  const isOffered = !unlisted.includes(Number(Status));
  if (isOffered && SellGoodsNum) return { isListing: true, side: 'buy', num: SellGoodsNum };
  if (isOffered && RentGoodsNum) return { isListing: true, side: 'rent', num: RentGoodsNum };
  return { isListing: false, side, num: '' };
}

export function subjectOf({ goodsInfo, type, from = '' }: GoodsDetailParams): Subject {
  if (from === '库存') return ownSubject(goodsInfo, type);
  const num = bare.includes(from) ? '' : numberOf(goodsInfo, type) || goodsInfo.GoodsId || '';
  return num ? { isListing: true, side: type, num } : { isListing: false, side: type, num: '' };
}

/** Back in its owner's inventory: neither on sale nor for rent. */
const isBack = (facts: Partial<AssetPreview>) => facts.StockStatus === 1;

/** Whether the item is traded from this page. */
export const isTraded = (
  { from, state }: GoodsDetailParams,
  { isListing }: Subject,
  facts: Partial<AssetPreview>,
): boolean => isListing && !(from === '关注' && state) && !isBack(facts);

/** The header's buttons: those of a listing, or the way to the item's own page. */
export const isItemHeader = (
  { from = '' }: GoodsDetailParams,
  { isListing }: Subject,
  facts: Partial<AssetPreview>,
): boolean => !isListing || from === '自售' || from === '库存' || isBack(facts);
