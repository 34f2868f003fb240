import { change, read } from '@/core/contract';

/** Adds an item to the browsing history. */
export const saveBrowseRecord = change<{ GameID: string; HashName: string; GoodsName: string }, unknown>(
  'POST Customer/SaveSkuBrowseRecordsPost',
  { affects: [] },
);

/** A sale or rental that has taken place. */
export interface TradeRecord {
  GoodsIcon: string;
  /** In yuan; for a rental, the rent per day. */
  Price: number;
  /** The kind of sale or rental, in the user's language. Only one of the two fields is filled. */
  TradeType: string;
  RentType: string;
  Time: string | null;
}

/** The latest trades of an item, found by id, or by name and game. `recordType`: 1 sales, 2 rentals. */
export const getTradeRecords = read<
  { goodsId?: string; hashName?: string; gameId?: string; recordType: 1 | 2; count: number },
  TradeRecord[]
>('GET Statistic/QueryTransactionRecord');

/**
 * The price on each day. `PriceType` for sales: 1 on the market, 2 on Steam, 3 of purchase requests; for rentals: 1
 * short rents, 2 long rents, 3 the sale price.
 */
export interface PriceCurve {
  PriceType: number;
  Data: { Time: string; Price: number }[] | null;
}

interface CurveQuery {
  goodsId: string;
  /** A date such as "2025-01-31". */
  startDate: string;
  endDate: string;
}

/** `style` is a phase or gem, with the server's name. */
export const getSaleCurves = read<CurveQuery & { style?: string }, PriceCurve[]>('GET Statistic/QuerySellPriceCurve');
export const getRentCurves = read<CurveQuery, PriceCurve[]>('GET Statistic/QueryRentPriceCurve');
