import { knownPrice } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';
import type { CodeType } from '@/core/api/sharing';
import { isEmpty, isEmptyZero } from '@/core/helpers/checks';
import type { CollectedSKU, FavoriteGoods } from '@/core/api/favourites';

type Kind = 'sale' | 'rent' | 'transfer';

export const kindOf = ({ GoodsType }: Pick<FavoriteGoods, 'GoodsType'>): Kind =>
  GoodsType === 2 ? 'rent' : GoodsType === 3 ? 'transfer' : 'sale';

/** Whether the listing is still available. Sales use another status for this than the other kinds. */
export const isOnOffer = ({ GoodsType, Status }: Pick<FavoriteGoods, 'GoodsType' | 'Status'>): boolean =>
  Status === (GoodsType === 1 ? 8 : 1);

export const priceLabels: Record<Kind, TextKey> = {
  sale: 'sy_market_sellprice',
  rent: 'os_rent_price',
  transfer: 'favourite_transfer',
};

export const buttonTitles: Record<Kind, TextKey> = {
  sale: 'buy',
  rent: 'favourite_rent',
  transfer: 'favourite_transfer',
};

/** The type of share code for a listing, and the id that it contains. */
export function shareCodeOf({ IsThird, GoodsNum, PreGoodsId, AssertID }: FavoriteGoods): {
  codeType?: CodeType;
  codeWord?: string;
} {
  if (IsThird) return { codeType: 1, codeWord: PreGoodsId };
  if (!isEmpty(GoodsNum)) return { codeType: 0, codeWord: GoodsNum };
  return isEmpty(AssertID) ? {} : { codeType: 4, codeWord: AssertID };
}

/** The prices to buy, to supply and to rent an item type. The reference price if there are none. */
export function pricesOf(item: CollectedSKU): { label: TextKey; price: number | string; isPerDay?: boolean }[] {
  const prices = [
    { label: 'sy_market_sellprice' as const, price: item.SellPrice },
    { label: 'askBuy' as const, price: item.WantToBuyPrice },
    { label: 'os_rent_out' as const, price: item.HirePrice, isPerDay: true },
  ].filter(({ price }) => !isEmptyZero(price));
  return prices.length ? prices : [{ label: 'cankaojia', price: knownPrice(item.MarketPrice) ?? '--' }];
}
