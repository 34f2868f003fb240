import { sameId, type Id } from '@/core/helpers/sameId';
import { isEmpty } from '@/core/helpers/checks';
import { assetOf, numberOf, type ListingRecord, type PriceChange, type Side } from '@/trade/listings/listing';
import type { GoodsPagerParams } from '@/trade/listings/goodsPager';
import type { GoodsDetailParams, OwnRecord } from './params';

/** A page of the pager. Its `key` stays the same when the listing gets a new number. */
export interface GoodsPage {
  key: string;
  params: GoodsDetailParams;
}

const idOf = (record: ListingRecord, side: Side): string => String(numberOf(record, side)) || assetOf(record);

/** Parameters for pages that were opened from the user's own lists. */
function ownFields(from: string, record: OwnRecord): Partial<GoodsDetailParams> {
  if (from === '库存') return { stockInfo: [record] };
  return from === '自售' || from === '私密' ? { saleInfo: [record] } : {};
}

export function pagesOf({ datas, type, from, isSelf, prompt, jumpLink }: GoodsPagerParams): GoodsPage[] {
  return datas.map((goodsInfo) => ({
    key: idOf(goodsInfo, type),
    params: { goodsInfo, type, from, isSelf, prompt, jumpLink, ...ownFields(from, goodsInfo) },
  }));
}

/** Appends rows that the list has loaded since. Existing pages stay in place. */
export function withNew(pages: readonly GoodsPage[], pager: GoodsPagerParams): readonly GoodsPage[] {
  const known = new Set(
    pages.flatMap(({ key, params: { goodsInfo } }) => [
      key,
      ...[goodsInfo.GoodsNum, goodsInfo.SellGoodsNum, goodsInfo.RentGoodsNum].map(String),
    ]),
  );
  const added = pagesOf(pager).filter(({ key }) => !known.has(key) && known.add(key));
  return added.length ? [...pages, ...added] : pages;
}

/** Removes a listing from pages of the inventory, which stay open. Ending a sale also ends the rent offer, but not the reverse. */
export const withoutListing = (pages: readonly GoodsPage[], num: Id): readonly GoodsPage[] =>
  pages.map((page) => {
    const { goodsInfo, from } = page.params;
    const isSale = sameId(goodsInfo.SellGoodsNum, num);
    if (from !== '库存' || !(isSale || sameId(goodsInfo.RentGoodsNum, num))) return page;
    return {
      ...page,
      params: {
        ...page.params,
        goodsInfo: { ...goodsInfo, RentGoodsNum: undefined, ...(isSale && { SellGoodsNum: undefined }) },
      },
    };
  });

/** Updates pages after a price change, which gives listings new numbers. */
export function withNewPrices(pages: readonly GoodsPage[], changes: readonly PriceChange[]): readonly GoodsPage[] {
  const changed = pages.map((page) => {
    const { goodsInfo, from, type } = page.params;
    const change = changes.find(({ StockId }) => sameId(StockId, goodsInfo.StockId));
    if (!change) return page;
    const offered = change.TradeTypes ?? [];
    const SellGoodsNum = offered.includes(1) ? change.SellGoodsNum : undefined;
    const RentGoodsNum = offered.includes(2) ? change.RentGoodsNum : undefined;
    if (isEmpty(SellGoodsNum) && isEmpty(RentGoodsNum)) return page;
    // A page switches between sale and rent if only the other is still offered. Inventory pages always show the sale if there is one.
    const isSale = isEmpty(RentGoodsNum) || (!isEmpty(SellGoodsNum) && (type === 'buy' || from === '库存'));
    const numbers = {
      SellGoodsNum,
      RentGoodsNum,
      ...(goodsInfo.GoodsNum && { GoodsNum: isSale ? SellGoodsNum : RentGoodsNum }),
    };
    return {
      ...page,
      params: {
        ...page.params,
        type: isSale ? ('buy' as const) : ('rent' as const),
        goodsInfo: { ...goodsInfo, ...numbers },
      },
    };
  });
  return changed.some((page, at) => page !== pages[at]) ? changed : pages;
}
