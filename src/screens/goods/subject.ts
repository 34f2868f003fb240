import type { Id } from '@/core/helpers/sameId';
import type { AssetPreview } from '@/core/api/market';
import { numberOf, type Side } from '@/trade/listings/listing';
import type { GoodsDetailParams } from './params';

/** What the page shows: a listing with its number, or an item without one. */
type Subject = { isListing: true; side: Side; num: Id } | { isListing: false; side: Side; num: '' };

/** Openers that pass an item instead of a listing. */
const bare = ['订单', '分享1', '扫一扫1', '产物'];
/** The states of inventory entries that aren't listed. */
const unlisted = [1, 10, 11];

/** The listing of an inventory entry. If the item is both on sale and for rent, the sale. */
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

/** Whether the item is back in its owner's inventory, neither on sale nor for rent. */
const isBack = (facts: Partial<AssetPreview>) => facts.StockStatus === 1;

/** Whether the page has a trade bar. */
export const isTraded = (
  { from, state }: GoodsDetailParams,
  { isListing }: Subject,
  facts: Partial<AssetPreview>,
): boolean => isListing && !(from === '关注' && state) && !isBack(facts);

/** Whether the header links to the item type, instead of having the buttons of a listing. */
export const isItemHeader = (
  { from = '' }: GoodsDetailParams,
  { isListing }: Subject,
  facts: Partial<AssetPreview>,
): boolean => !isListing || from === '自售' || from === '库存' || isBack(facts);
