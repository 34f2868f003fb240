import type { GoodsListing } from '@/core/api/market';
import { isEmpty } from '@/core/helpers/checks';

/** What is done with an item: bought or rented. */
export type Side = 'buy' | 'rent';

/**
 * A listing as any call answers it. Its fields have many names: the item page's lists, shops, one's own listings and the inventory
 * each call number, price and seller differently. These functions know all of them; nobody else needs to.
 */
export type ListingRecord = Partial<GoodsListing> & {
  SellGoodsNum?: string | null;
  RentGoodsNum?: string | null;
  UnitPrice?: number | string;
  RentDeposits?: number | string;
  SellDescription?: string;
};

const first = <Value>(...values: (Value | null | undefined)[]): Value | undefined =>
  values.find((value): value is Value => value === 0 || !isEmpty(value)) ?? undefined;

/** The number that a listing is bought, rented and taken off sale by. One number for every step. */
export const numberOf = (listing: ListingRecord, side: Side = 'buy'): string =>
  String(first(listing.GoodsNum, side === 'rent' ? listing.RentGoodsNum : listing.SellGoodsNum) ?? '');

/** Yuan: what it costs, the price of a transfer, or a day's rent. */
export const priceOf = (
  { SellingPrice, SellPrice, UnitPrice, Price, RentPrice }: ListingRecord,
  side: Side = 'buy',
): number | string =>
  (side === 'rent'
    ? first<number | string>(Price, RentPrice, UnitPrice)
    : first<number | string>(SellingPrice, SellPrice, UnitPrice, Price)) ?? 0;

/** Yuan: the renter's deposit, or the seller's bond in a pre-sale. */
export const depositOf = ({ Deposits, RentDeposits, Deposit }: ListingRecord): number | string =>
  first<number | string>(Deposits, RentDeposits, Deposit) ?? 0;

export interface Seller {
  id: string;
  name: string;
  avatar: string;
}

/** Who offers it. In a rent transfer that is the owner, not the renter. */
export const sellerOf = ({
  UserID,
  SellerId,
  UserName,
  SellerName,
  SteamHard,
  SteamHead,
  SellerAvatar,
}: ListingRecord): Seller => ({
  id: String(first(UserID, SellerId) ?? ''),
  name: first(UserName, SellerName) ?? '',
  avatar: first(SteamHard, SteamHead, SellerAvatar) ?? '',
});

/** Whether the viewer offers it himself. */
export const isOwn = ({ IsMyGood, IsSelfGoods, IsSeller }: ListingRecord): boolean =>
  !!(IsMyGood || IsSelfGoods || IsSeller);

/** On sale while still in Steam's trade cool-down; 7 is a bought pre-sale item that is offered again. */
export const isPreSale = ({ TradeType }: Pick<ListingRecord, 'TradeType'>): boolean =>
  TradeType === 6 || TradeType === 7;

export const noteOf = ({ SellerDescription, SellDescription }: ListingRecord): string =>
  first(SellerDescription, SellDescription) ?? '';

/** The asset that the Steam facts are known by. Rent details carry it inside `Asset`. */
export const assetOf = ({ AssetId, Asset }: ListingRecord): string => String(first(AssetId, Asset?.AssetId) ?? '');

/** The picture, and whether it shows this very item from the front. */
export const pictureOf = ({
  IsTwoDView,
  GoodsImg2D,
  GoodsImg,
  Icon,
}: ListingRecord): { goodsPic: string; is2DView: boolean } =>
  IsTwoDView && GoodsImg2D
    ? { goodsPic: GoodsImg2D, is2DView: true }
    : { goodsPic: first(GoodsImg, Icon) ?? '', is2DView: false };

/** What a price editor tells of each item that it changed (`AlterGoodsPricesNoti`). The listings have new numbers by then. */
export interface PriceChange {
  StockId: string;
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

/** The changes that a notice holds; it may be an empty text or record. */
export const changesOf = (notice: unknown): readonly PriceChange[] =>
  Array.isArray(notice) ? notice.filter((change: PriceChange | null) => !isEmpty(change?.StockId)) : [];

/** What a notice changes at a listing: new number and prices, `null` when it is no longer offered this way, nothing when it isn't concerned. */
export function repriced(
  listing: ListingRecord,
  changes: readonly PriceChange[],
  side: Side = 'buy',
): Partial<GoodsListing> | null | undefined {
  const change = changes.find(({ StockId }) => String(StockId) === String(listing.StockId));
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
      isEmpty(value) ? [] : [[name, name === 'GoodsNum' ? String(value) : Number(value)]],
    ),
  );
}
