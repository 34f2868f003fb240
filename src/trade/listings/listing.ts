import { sameId, type Id } from '@/core/helpers/sameId';
import type { GoodsListing } from '@/core/api/market';
import { isEmpty } from '@/core/helpers/checks';
import { compareMoney, isPositive, money, toMoney, type Amount } from '@/core/helpers/money';
import type { LookUp, TextKey } from '@/core/i18n/texts';
import { getCurrentSecond } from '@/core/helpers/timeTexts';

/** What is done with an item: bought or rented. */
export type Side = 'buy' | 'rent';

/**
 * A listing as any endpoint returns it. The item page's lists, shops, one's own listings and the inventory each name number, price and
 * seller differently: read them through the functions below.
 */
export type ListingRecord = Partial<GoodsListing> & {
  UnitPrice?: number | string;
  RentDeposits?: number | string;
  SellDescription?: string;
  RentDescription?: string;
};

/** The listing's number, for buying, renting and taking it off sale. */
export const numberOf = (listing: ListingRecord, side: Side = 'buy'): Id =>
  listing.GoodsNum || (side === 'rent' ? listing.RentGoodsNum : listing.SellGoodsNum) || '';

/** Rows have several fields for an amount, and 0 in those that they don't use. */
const firstAmount = (...amounts: readonly (number | string | undefined)[]): number | string =>
  amounts.find((amount) => Number(amount) > 0) ?? 0;

/** Yuan: what it costs, or a day's rent. The price of a transfer is its `SellPrice` alone. */
export const priceOf = (
  { SellingPrice, SellPrice, UnitPrice, Price, RentPrice }: ListingRecord,
  side: Side = 'buy',
): number | string =>
  side === 'rent' ? firstAmount(Price, RentPrice, UnitPrice) : firstAmount(SellingPrice, SellPrice, UnitPrice, Price);

/** Yuan: the renter's deposit, or the seller's bond in a pre-sale. */
export const depositOf = ({ Deposits, RentDeposits, Deposit }: ListingRecord): number | string =>
  firstAmount(Deposits, RentDeposits, Deposit);

/** A reference price. An item without one may have an empty field, or 0. */
export const referenceText = (price: Amount, t: LookUp): string => (isPositive(price) ? money(price) : t('zanwu'));

interface Seller {
  id: string;
  name: string;
  avatar: string;
}

/** The seller; in a rent transfer that is the owner, not the renter. */
export const sellerOf = ({
  UserID,
  SellerId,
  UserName,
  SellerName,
  SteamHard,
  SteamHead,
  SellerAvatar,
}: ListingRecord): Seller => ({
  id: String(UserID || SellerId || ''),
  name: UserName || SellerName || '',
  avatar: SteamHard || SteamHead || SellerAvatar || '',
});

/** Whether it is the viewer's own listing. */
export const isOwn = ({ IsMyGood, IsSelfGoods, IsSeller }: ListingRecord): boolean =>
  !!(IsMyGood || IsSelfGoods || IsSeller);

/** Still with another renter: it can be booked for the time after. */
export const isRentedOut = ({ DeliveryTime }: Pick<ListingRecord, 'DeliveryTime'>, now = getCurrentSecond()): boolean =>
  Number(DeliveryTime) > now;

/** The button of an item for rent. What somebody lets without cool-down while renting it themselves has none. */
export function rentButtonOf(listing: ListingRecord, now?: number): TextKey | undefined {
  if (listing.Source === 1 && listing.IsDeliverer) return undefined;
  if (isOwn(listing)) return listing.Source && listing.Source !== 2 ? 'rent_0cd_btn' : 'os_change_price';
  return isRentedOut(listing, now) ? 'book_rent' : 'no_deposit_rent';
}

/** On sale while still in Steam's trade cool-down; 7 is a bought pre-sale item that is offered again. */
export const isPreSale = ({ TradeType }: Pick<ListingRecord, 'TradeType'>): boolean =>
  TradeType === 6 || TradeType === 7;

export const noteOf = (
  { SellerDescription, SellDescription, RentDescription }: ListingRecord,
  side: Side = 'buy',
): string => SellerDescription || (side === 'rent' ? RentDescription : SellDescription) || '';

/**
 * A day's rent, for short and for long leases: "1.20~1.50", the lower one first. One amount when there is no long rent, and, unless
 * `showsBoth` is set, when both are equal.
 */
export function rentRange(short: Amount, long: Amount, showsBoth = false): string {
  const [one, other] = [toMoney(short), toMoney(long)];
  if (isEmpty(short) || !(Number(long) > 0) || (one === other && !showsBoth)) return one;
  return compareMoney(one, other) < 0 ? `${one}~${other}` : `${other}~${one}`;
}

/** The Steam asset's id. Rent details carry it inside `Asset`. */
export const assetOf = ({ AssetId, Asset }: ListingRecord): string => String(AssetId || Asset?.AssetId || '');

/** The picture, and whether it shows this very item from the front. */
export const pictureOf = ({
  IsTwoDView,
  GoodsImg2D,
  GoodsImg,
  Icon,
}: ListingRecord): { goodsPic: string; is2DView: boolean } =>
  IsTwoDView && GoodsImg2D
    ? { goodsPic: GoodsImg2D, is2DView: true }
    : { goodsPic: GoodsImg || Icon || '', is2DView: false };

/** One changed item in the payload of `AlterGoodsPricesNoti`. Its listings have new numbers. */
export interface PriceChange {
  StockId: Id;
  /** What the item is still offered for: 1 sale, 2 rent. */
  TradeTypes?: readonly number[];
  SellGoodsNum?: string;
  RentGoodsNum?: string;
  SellPrice?: number | string;
  RentPrice?: number | string;
  LongRentPrice?: number | string;
  RentDeposits?: number | string;
  /** The bond of a pre-sale. */
  Deposit?: number | string;
}

/** The changes in a payload, which may also be an empty text or record. */
export const changesOf = (notice: unknown): readonly PriceChange[] =>
  Array.isArray(notice) ? notice.filter((change: PriceChange | null) => !isEmpty(change?.StockId)) : [];

/** A listing's new number and prices; `null` when it is no longer offered this way, `undefined` when it didn't change. */
export function repriced(
  listing: ListingRecord,
  changes: readonly PriceChange[],
  side: Side = 'buy',
): Partial<GoodsListing> | null | undefined {
  const change = changes.find(({ StockId }) => sameId(StockId, listing.StockId));
  if (!change) return undefined;
  if (!change.TradeTypes?.includes(side === 'rent' ? 2 : 1)) return null;
  const news =
    side === 'rent'
      ? {
          GoodsNum: change.RentGoodsNum,
          Price: change.RentPrice,
          LongRentPrice: change.LongRentPrice,
          Deposits: change.RentDeposits,
        }
      : { GoodsNum: change.SellGoodsNum, SellingPrice: change.SellPrice, Deposit: change.Deposit };
  return Object.fromEntries(
    Object.entries(news).flatMap(([name, value]) =>
      isEmpty(value) ? [] : [[name, name === 'GoodsNum' ? value : Number(value)]],
    ),
  );
}
