import { filled } from '@/core/helpers/checks';
import type { Id } from '@/core/helpers/sameId';
import type { ListingTerms } from './api';
import { isForRent, isForSale, longestLease, ordinaryClaims, type ShelfEntry, type ShelfItem } from './item';
import { hasLongRent } from './merging';

export interface SaleParameter {
  /** The listing is private, so buyers can only find it by a share code. */
  IsSecret: boolean;
  SellPrice: string;
  SellDescription: string;
}

export interface RentParameter {
  RentMaxDay: number;
  LongRentDay: number | string;
  RentPrice: string;
  LongRentPrice: string;
  RentDeposits: string;
  ClaimType: number;
  RentDescription: string;
  SupportSublet: 0 | 1;
  SubletSellerFreeRentDay: string | number;
  RentSource?: object;
  SourceOrderNum?: string;
}

/** The terms of one item. The server misspells `Paramter`. `null` means that the item isn't offered this way. */
export interface ShelfAssetRequest {
  StockId: Id;
  SellParamter: SaleParameter | null;
  /** Left out for private listings, which can't be rented. */
  RentParameter?: RentParameter | null;
  /** The same terms, for listings of which only the price can be edited. */
  SellPriceParamter?: SaleParameter | null;
  RentPriceParameter?: RentParameter | null;
}

/** The price as it is sent; "0" if the field is empty. */
export const amount = (typed: string): string => typed || '0';

const saleTerms = (row: ShelfItem, IsSecret: boolean): SaleParameter => ({
  IsSecret,
  SellPrice: amount(row.SellPrice),
  SellDescription: row.UserDescription,
});

const rentTerms = (row: ShelfItem, longRentDay: number): RentParameter => ({
  RentMaxDay: longestLease(row),
  LongRentDay: longRentDay,
  RentPrice: amount(row.RentPrice),
  LongRentPrice: hasLongRent(row, longRentDay) ? amount(row.LongRentPrice) : '0',
  RentDeposits: amount(row.RentDeposits),
  ClaimType: row.ClaimType || ordinaryClaims,
  RentDescription: row.UserDescription,
  SupportSublet: row.SupportSublet ? 1 : 0,
  SubletSellerFreeRentDay: (row.SupportSublet && row.SubletSellerFreeRentDay) || '0',
});

/** Whether a listing has the same terms as its row. Servers may leave out values that are 0 or empty. */
export function hasTermsOf(row: ShelfItem, terms: ListingTerms, longRentDay: number): boolean {
  const { IsSecret: _secret, ...sale } = saleTerms(row, false);
  const { LongRentDay: _day, ...rent } = rentTerms(row, longRentDay);
  const now: Record<string, unknown> = { ClaimType: ordinaryClaims, ...filled(terms) };
  return Object.entries({ ...(isForSale(row) && sale), ...(isForRent(row) && rent) }).every(
    ([name, sent]) => (now[name] ?? '') === sent || Number(now[name] ?? 0) === Number(sent),
  );
}

interface SharedTerms {
  longRentDay: number;
  isSecret?: boolean;
}

/** The terms for new listings, with one record per item. */
export const getAssetsParams = (
  rows: readonly ShelfItem[],
  { longRentDay, isSecret = false }: SharedTerms,
): ShelfAssetRequest[] =>
  rows.flatMap((row) =>
    row.Items.map(({ StockId }) => ({
      StockId,
      SellParamter: isForSale(row) ? saleTerms(row, isSecret) : null,
      ...(!isSecret && { RentParameter: isForRent(row) ? rentTerms(row, longRentDay) : null }),
    })),
  );

/** The terms for existing listings. Each record only has the groups of terms that can be edited. */
export const getEditAssetsParams = (
  rows: readonly ShelfItem[],
  { longRentDay, isSecret = false }: SharedTerms,
): ShelfAssetRequest[] =>
  rows.flatMap((row) =>
    row.Items.map((item) => {
      const allows = (group: string) => !!(item.Actions ?? row.Actions)?.includes(group);
      const sale = (group: string) => (isForSale(row) && allows(group) ? saleTerms(row, isSecret) : null);
      const rent = (group: string) => (isForRent(row) && allows(group) ? rentTerms(row, longRentDay) : null);
      const whole = rent('RentParameter');
      return {
        StockId: item.StockId,
        SellPriceParamter: sale('SellPriceParamter'),
        SellParamter: sale('SellParamter'),
        ...(!isSecret && {
          RentPriceParameter: rent('RentPriceParameter'),
          RentParameter: whole && {
            ...whole,
            RentSource: item.RentSource ?? {},
            SourceOrderNum: item.SourceOrderNum ?? '',
          },
        }),
      };
    }),
  );

/** An item that goes on pre-sale. */
export interface PreSaleAssetRequest {
  StockId: Id;
  SellPrice: string;
  Description: string;
  Deposit: string;
  /** The number of the listing whose price is edited. */
  SellGoodsNum: Id;
  TradeTypes: readonly [1];
}

const firstNumber = ({ GoodsNums }: ShelfEntry) => GoodsNums?.[0] ?? '';

export const preSaleAssets = (rows: readonly ShelfItem[]): PreSaleAssetRequest[] =>
  rows.flatMap((row) =>
    row.Items.map((item) => ({
      StockId: item.StockId,
      SellPrice: amount(row.SellPrice),
      Description: row.UserDescription,
      Deposit: row.PreSaleDeposit,
      SellGoodsNum: firstNumber(item),
      TradeTypes: [1] as const,
    })),
  );

/** An item that is listed for rent during its cool-down. */
export interface RentAssetRequest extends Omit<RentParameter, 'RentSource' | 'SourceOrderNum'> {
  StockId: Id;
  TradeTypes: readonly [2];
  IsSecret: false;
  SubletDeposits: string;
  RentSource: 2;
}

export const rentAssets = (rows: readonly ShelfItem[], longRentDay: number): RentAssetRequest[] =>
  rows
    .filter(({ SupportRent }) => SupportRent)
    .flatMap((row) =>
      row.Items.map(({ StockId }) => ({
        ...rentTerms(row, longRentDay),
        StockId,
        TradeTypes: [2] as const,
        IsSecret: false as const,
        SubletDeposits: amount(row.RentDeposits),
        RentSource: 2 as const,
      })),
    );
