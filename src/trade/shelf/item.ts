import type { Id } from '@/core/helpers/sameId';
import type { AssetPreview, GoodsProperty } from '@/core/api/market';
import type { ShelfPreference } from '@/core/api/shelving';
import { accMul, compareMoney, saveUpNumber, toMoney } from '@/core/helpers/money';

/** What an item is offered for. */
export const TradeStyle = { sale: 0, rent: 1, both: 2 } as const;
export type TradeStyle = (typeof TradeStyle)[keyof typeof TradeStyle];

/** Servers list trade types instead: 1 sale, 2 rent. */
export function styleOf(types: readonly (number | string)[] | null | undefined): TradeStyle {
  const [sells, lets] = [1, 2].map((type) => !!types?.some((each) => Number(each) === type));
  return sells && lets ? TradeStyle.both : lets ? TradeStyle.rent : TradeStyle.sale;
}

export const isForSale = ({ TreadeStyleId }: Pick<ShelfItem, 'TreadeStyleId'>): boolean =>
  TreadeStyleId !== TradeStyle.rent;
export const isForRent = ({ TreadeStyleId }: Pick<ShelfItem, 'TreadeStyleId'>): boolean =>
  TreadeStyleId !== TradeStyle.sale;

/** 2: the market price pays for an item that doesn't come back; 1: the deposit does. */
export const ordinaryClaims = 2;
export const depositClaims = 1;

/** The terms that the seller edits. Prices are yuan as text, empty where there is none yet. */
export interface ShelfTerms {
  TreadeStyleId: TradeStyle;
  SellPrice: string;
  UserDescription: string;
  /** The longest lease, one of the presets. */
  RentMaxDay: string;
  /** The longest lease as typed: it wins over the preset. */
  RentCustomMaxDay: string;
  /** The typed lease has been taken over. */
  isCustomDays: boolean;
  /** A day's rent. */
  RentPrice: string;
  /** A day's rent in long leases. */
  LongRentPrice: string;
  RentDeposits: string;
  SupportSublet: boolean;
  ClaimType: number;
  /** 1: the first day of a sublet is free. */
  SubletSellerFreeRentDay: '' | 0 | 1;
  /** Pre-sale: the seller's bond. */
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
  /** The numbers of its listings. */
  GoodsNums?: readonly Id[];
  /** The groups of terms that may be changed, by their names in the request. */
  Actions?: readonly string[];
  RentSource?: object;
  SourceOrderNum?: string;
}

/** One item of a row. Terms of its own come back when the row is split. */
export interface ShelfEntry extends ShelfAsset, Partial<ShelfTerms> {}

/** A row of the shelving screens: one item, or several identical ones in `Items` with the same terms. */
export interface ShelfItem extends ShelfAsset, ShelfTerms {
  GoodsId: string;
  GoodsName: string;
  GoodsImg?: string;
  Icon?: string;
  Property: readonly GoodsProperty[];
  /** Yuan; missing where the platform knows none. */
  ReferencePrice?: number | string;
  /** The reference price of its type, for a rare pattern whose own isn't known. */
  TypePrice?: number | string;
  /** It can be rented, too. */
  SupportRent: boolean;
  /** At least one. */
  Items: readonly ShelfEntry[];
  /** False: its rents are too high for people who rent without a deposit. Edited rents count as corrected. */
  isSupportFreeDeposits?: boolean;
  isEditRentPrice?: boolean;
  isEditLongRentPrice?: boolean;
}

/** What a row is told apart by. A merged row has the id of its first item. */
export const idOf = ({ AssetId, StockId }: Pick<ShelfEntry, 'AssetId' | 'StockId'>): string =>
  AssetId || String(StockId);

export const isMergedRow = ({ Items }: Pick<ShelfItem, 'Items'>): boolean => Items.length > 1;

export const countItems = (rows: readonly Pick<ShelfItem, 'Items'>[]): number =>
  rows.reduce((sum, { Items }) => sum + Items.length, 0);

export const presetDays = [8, 15, 30] as const;

/** The longest lease, in days. */
export const longestLease = ({ RentCustomMaxDay, RentMaxDay }: Pick<ShelfTerms, 'RentCustomMaxDay' | 'RentMaxDay'>) =>
  Number(RentCustomMaxDay || RentMaxDay) || 0;

/** Whether a price was entered. One of 0 wasn't. */
export const isPriced = (price: string | number | null | undefined): boolean => Number(price) > 0;

/** A price with its decimals; empty where there is none. */
export const priceText = (price: number | string | null | undefined): string => (isPriced(price) ? toMoney(price) : '');

/** The least deposit that the platform accepts; 0 without a reference price. */
export const leastDeposit = ({ ReferencePrice, TypePrice }: Pick<ShelfItem, 'ReferencePrice' | 'TypePrice'>): string =>
  saveUpNumber(accMul(ReferencePrice || TypePrice, 1.4));

/** The band around the reference price in which a sale price looks sound. */
export interface PriceBand {
  MinimumDiscount?: number | string | null;
  MaximumMultiple?: number | string | null;
}

/** Whether a price lies outside of the band, as any does without a reference price: nothing else would catch a slip. */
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

/** Whether a row's sale price is unusual. Rows that are for rent, too, aren't compared. */
export const isAnomalous = (row: Pick<ShelfItem, 'TreadeStyleId' | 'SellPrice' | 'ReferencePrice'>, band: PriceBand) =>
  row.TreadeStyleId === TradeStyle.sale && isOutOfBand(row.SellPrice, row.ReferencePrice, band);

/** How long people let items by default. */
export const usualDays = ({ DefaultRentDay }: ShelfPreference): string => String(DefaultRentDay?.[0] || 30);

/** The terms of an item that has none yet. */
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
