import { sameId, type Id } from '@/core/helpers/sameId';
import type { GoodsListing } from '@/core/api/market';
import { isEmpty } from '@/core/helpers/checks';
import { compareMoney, isPositive, money, toMoney, type Amount } from '@/core/helpers/money';
import type { LookUp, TextKey } from '@/core/i18n/texts';
import { getCurrentSecond } from '@/core/helpers/timeTexts';

/** Whether a listing is for sale or for rent. */
export type Side = 'buy' | 'rent';

/**
 * A listing from any request. The records have different fields for number, price and seller, so read them with the
 * functions below.
 */
export type ListingRecord = Partial<GoodsListing> & {
  UnitPrice?: number | string;
  RentDeposits?: number | string;
  SellDescription?: string;
  RentDescription?: string;
};

/** The listing's number, with which it is bought, rented or taken off sale. */
export const numberOf = (listing: ListingRecord, side: Side = 'buy'): Id =>
  listing.GoodsNum || (side === 'rent' ? listing.RentGoodsNum : listing.SellGoodsNum) || '';

/** The first amount that isn't 0. Records have several fields for an amount, and set the unused ones to 0. */
const firstAmount = (...amounts: readonly (number | string | undefined)[]): number | string =>
  amounts.find((amount) => Number(amount) > 0) ?? 0;

/** The price in yuan, or the rent per day. For a transfer, only `SellPrice` counts. */
export const priceOf = (
  { SellingPrice, SellPrice, UnitPrice, Price, RentPrice }: ListingRecord,
  side: Side = 'buy',
): number | string =>
  side === 'rent' ? firstAmount(Price, RentPrice, UnitPrice) : firstAmount(SellingPrice, SellPrice, UnitPrice, Price);

/** In yuan: the renter's deposit, or the seller's bond in a pre-sale. */
export const depositOf = ({ Deposits, RentDeposits, Deposit }: ListingRecord): number | string =>
  firstAmount(Deposits, RentDeposits, Deposit);

/** Formats a reference price. If there is none, the field is empty or 0. */
export const referenceText = (price: Amount, t: LookUp): string => (isPositive(price) ? money(price) : t('zanwu'));

interface Seller {
  id: string;
  name: string;
  avatar: string;
}

/** The seller. In a rent transfer, that is the owner and not the renter. */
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

/** Whether the item is still rented by somebody else. It can be booked for the time afterwards. */
export const isRentedOut = ({ DeliveryTime }: Pick<ListingRecord, 'DeliveryTime'>, now = getCurrentSecond()): boolean =>
  Number(DeliveryTime) > now;

/**
 * The text of the rent button. An item that somebody sublets while renting it has none.
 */
export function rentButtonOf(listing: ListingRecord, now?: number): TextKey | undefined {
  if (listing.Source === 1 && listing.IsDeliverer) return undefined;
  if (isOwn(listing)) return listing.Source && listing.Source !== 2 ? 'rent_0cd_btn' : 'os_change_price';
  return isRentedOut(listing, now) ? 'book_rent' : 'no_deposit_rent';
}

/** Whether the item is sold during Steam's trade cool-down. Type 7 is the resale of a pre-sale item. */
export const isPreSale = ({ TradeType }: Pick<ListingRecord, 'TradeType'>): boolean =>
  TradeType === 6 || TradeType === 7;

export const noteOf = (
  { SellerDescription, SellDescription, RentDescription }: ListingRecord,
  side: Side = 'buy',
): string => SellerDescription || (side === 'rent' ? RentDescription : SellDescription) || '';

/**
 * The rent per day for short and long leases, such as "1.20~1.50", with the lower one first. Returns a single amount if
 * there is no long rent or, unless `showsBoth` is set, if both are equal.
 */
export function rentRange(short: Amount, long: Amount, showsBoth = false): string {
  const [one, other] = [toMoney(short), toMoney(long)];
  if (isEmpty(short) || !(Number(long) > 0) || (one === other && !showsBoth)) return one;
  return compareMoney(one, other) < 0 ? `${one}~${other}` : `${other}~${one}`;
}

/** The asset id. The details of a rent contain it in `Asset`. */
export const assetOf = ({ AssetId, Asset }: ListingRecord): string => String(AssetId || Asset?.AssetId || '');

/** The listing's picture. Also tells whether it shows the front of this very item. */
export const pictureOf = ({
  IsTwoDView,
  GoodsImg2D,
  GoodsImg,
  Icon,
}: ListingRecord): { goodsPic: string; is2DView: boolean } =>
  IsTwoDView && GoodsImg2D
    ? { goodsPic: GoodsImg2D, is2DView: true }
    : { goodsPic: GoodsImg || Icon || '', is2DView: false };

/** A changed item in the payload of `AlterGoodsPricesNoti`. Its listings have new numbers. */
export interface PriceChange {
  StockId: Id;
  /** How the item is still offered: 1 for sale, 2 for rent. */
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

/** The changes in a payload, which can also be an empty text or object. */
export const changesOf = (notice: unknown): readonly PriceChange[] =>
  Array.isArray(notice) ? notice.filter((change: PriceChange | null) => !isEmpty(change?.StockId)) : [];

/**
 * The new number and prices of a listing. `null` if it is no longer offered this way, `undefined` if it hasn't changed.
 */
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
