import type { Id } from '@/core/helpers/sameId';
import type { AssetPreview, GoodsProperty } from '@/core/api/market';
import type { ShelfPreference } from '@/core/api/shelving';
import { accMul, compareMoney, saveUpNumber, toMoney } from '@/core/helpers/money';

/** Whether an item is listed for sale, for rent or both. */
export const TradeStyle = { sale: 0, rent: 1, both: 2 } as const;
export type TradeStyle = (typeof TradeStyle)[keyof typeof TradeStyle];

/** Converts the server's trade types: 1 for sale, 2 for rent. */
export function styleOf(types: readonly (number | string)[] | null | undefined): TradeStyle {
  const [sells, lets] = [1, 2].map((type) => !!types?.some((each) => Number(each) === type));
  return sells && lets ? TradeStyle.both : lets ? TradeStyle.rent : TradeStyle.sale;
}

export const isForSale = ({ TreadeStyleId }: Pick<ShelfItem, 'TreadeStyleId'>): boolean =>
  TreadeStyleId !== TradeStyle.rent;
export const isForRent = ({ TreadeStyleId }: Pick<ShelfItem, 'TreadeStyleId'>): boolean =>
  TreadeStyleId !== TradeStyle.sale;

/** How the lender is compensated if an item isn't returned: 2 by its market price, 1 by the deposit. */
export const ordinaryClaims = 2;
export const depositClaims = 1;

/** The terms that the seller edits. Prices are texts in yuan, empty if there is none. */
export interface ShelfTerms {
  TreadeStyleId: TradeStyle;
  SellPrice: string;
  UserDescription: string;
  /** The longest lease, if it is one of the presets. */
  RentMaxDay: string;
  /** The longest lease as typed. It overrides the preset. */
  RentCustomMaxDay: string;
  /** The typed lease is applied. */
  isCustomDays: boolean;
  /** The rent per day. */
  RentPrice: string;
  /** The rent per day for long leases. */
  LongRentPrice: string;
  RentDeposits: string;
  SupportSublet: boolean;
  ClaimType: number;
  /** 1: the first day of a sublet is free. */
  SubletSellerFreeRentDay: '' | 0 | 1;
  /** The seller's bond; only for pre-sales. */
  PreSaleDeposit: string;
}

type Facts = Pick<
  AssetPreview,
  'Stickers' | 'Keychains' | 'PaintLabel' | 'PaintSeedLabel' | 'PaintWear' | 'Memo' | 'TypeKey'
>;

interface ShelfAsset extends Partial<Facts> {
  StockId: Id;
  AssetId: string;
  TradableExpires?: string;
  /** The numbers of the item's listings. */
  GoodsNums?: readonly Id[];
  /** The groups of terms that can be edited, with their names in the request. */
  Actions?: readonly string[];
  RentSource?: object;
  SourceOrderNum?: string;
}

/** A single item of a row. If it has terms of its own, it gets them back when the row is split. */
export interface ShelfEntry extends ShelfAsset, Partial<ShelfTerms> {}

/** A row of the listing forms: one item, or several identical ones in `Items` with the same terms. */
export interface ShelfItem extends ShelfAsset, ShelfTerms {
  GoodsId: string;
  GoodsName: string;
  GoodsImg?: string;
  Icon?: string;
  Property: readonly GoodsProperty[];
  /** In yuan; missing if the platform has no reference price. */
  ReferencePrice?: number | string;
  /** The reference price of the item type, for rare patterns without a price of their own. */
  TypePrice?: number | string;
  /** The item can also be rented out. */
  SupportRent: boolean;
  /** Contains at least one item. */
  Items: readonly ShelfEntry[];
  /** False if the rents are too high for renters without a deposit. Edited rents count as corrected. */
  isSupportFreeDeposits?: boolean;
  isEditRentPrice?: boolean;
  isEditLongRentPrice?: boolean;
}

/** The id of a row. A merged row has the id of its first item. */
export const idOf = ({ AssetId, StockId }: Pick<ShelfEntry, 'AssetId' | 'StockId'>): string =>
  AssetId || String(StockId);

export const isMergedRow = ({ Items }: Pick<ShelfItem, 'Items'>): boolean => Items.length > 1;

export const countItems = (rows: readonly Pick<ShelfItem, 'Items'>[]): number =>
  rows.reduce((sum, { Items }) => sum + Items.length, 0);

export const presetDays = [8, 15, 30] as const;

/** The longest lease, in days. */
export const longestLease = ({ RentCustomMaxDay, RentMaxDay }: Pick<ShelfTerms, 'RentCustomMaxDay' | 'RentMaxDay'>) =>
  Number(RentCustomMaxDay || RentMaxDay) || 0;

/** Whether a price was entered. 0 doesn't count. */
export const isPriced = (price: string | number | null | undefined): boolean => Number(price) > 0;

/** Formats a price with its decimals; empty if there is none. */
export const priceText = (price: number | string | null | undefined): string => (isPriced(price) ? toMoney(price) : '');

/** The lowest deposit that the platform accepts; 0 without a reference price. */
export const leastDeposit = ({ ReferencePrice, TypePrice }: Pick<ShelfItem, 'ReferencePrice' | 'TypePrice'>): string =>
  saveUpNumber(accMul(ReferencePrice || TypePrice, 1.4));

/** The range around the reference price in which a sale price is normal. */
export interface PriceBand {
  MinimumDiscount?: number | string | null;
  MaximumMultiple?: number | string | null;
}

/**
 * Whether a price is outside of the normal range. Without a reference price, every price is, so that typing errors are
 * always noticed.
 */
export function isOutOfBand(
  price: number | string,
  reference: number | string | null | undefined,
  { MinimumDiscount, MaximumMultiple }: PriceBand,
): boolean {
  return (
    isPriced(price) &&
    ((isPriced(MinimumDiscount) && compareMoney(price, accMul(MinimumDiscount, reference)) < 0) ||
      (isPriced(MaximumMultiple) && compareMoney(price, accMul(MaximumMultiple, reference)) > 0))
  );
}

/** Whether the sale price of a row is unusual. Rows that are also for rent aren't checked. */
export const isAnomalous = (row: Pick<ShelfItem, 'TreadeStyleId' | 'SellPrice' | 'ReferencePrice'>, band: PriceBand) =>
  row.TreadeStyleId === TradeStyle.sale && isOutOfBand(row.SellPrice, row.ReferencePrice, band);

/** The user's default for the longest lease, in days. */
export const usualDays = ({ DefaultRentDay }: ShelfPreference): string => String(DefaultRentDay?.[0] || 30);

/** The initial terms of an item without a listing. */
export const blankTerms = (preference: ShelfPreference): ShelfTerms => ({
  TreadeStyleId: TradeStyle.sale,
  SellPrice: '',
  UserDescription: '',
  RentMaxDay: usualDays(preference),
  RentCustomMaxDay: '',
  isCustomDays: false,
  RentPrice: '',
  LongRentPrice: '',
  RentDeposits: '',
  SupportSublet: false,
  ClaimType: ordinaryClaims,
  SubletSellerFreeRentDay: '',
  PreSaleDeposit: '',
});
