import { change, read } from '@/core/contract';

/** Adds an item to the browsing history. */
export const saveBrowseRecord = change<{ GameID: string; HashName: string; GoodsName: string }, unknown>(
  'POST Customer/SaveSkuBrowseRecordsPost',
  { affects: [] },
);

/** A sale or rental that has taken place. */
export interface TradeRecord {
  GoodsIcon: string;
  /** Yuan; of a rental, for a day. */
  Price: number;
  /** The kind of sale or rental, in the user's language. The other one is empty. */
  TradeType: string;
  RentType: string;
  Time: string | null;
}

/** The latest ones, of an item by its id, or by name and game. `recordType`: 1 sales, 2 rentals. */
export const getTradeRecords = read<
  { goodsId?: string; hashName?: string; gameId?: string; recordType: 1 | 2; count: number },
  TradeRecord[]
>('GET Statistic/QueryTransactionRecord');

/** A price for each day. `PriceType` 1 to 3: of sales, those on the market, on Steam and of purchase requests; of rentals, short, long and the sale price. */
export interface PriceCurve {
  PriceType: number;
  Data: { Time: string; Price: number }[] | null;
}

interface CurveQuery {
  goodsId: string;
  /** Days: "2025-01-31". */
  startDate: string;
  endDate: string;
}

/** `style`: a phase or gem, as the server names it. */
export const getSaleCurves = read<CurveQuery & { style?: string }, PriceCurve[]>('GET Statistic/QuerySellPriceCurve');
export const getRentCurves = read<CurveQuery, PriceCurve[]>('GET Statistic/QueryRentPriceCurve');
