import { changeOnce, read, type Page } from '@/core/contract';
import type { GoodsProperty } from '@/core/api/market';
import type { ProductQuery } from '@/trade/furnace/products/api';
import type { ProductStatistics } from '@/trade/furnace/products/ProductTotals';

export const getReplaceStatistics = read<ProductQuery, ProductStatistics>(
  'GET YunReplace/YunReplaceProductStatistics',
  { zeros: ['ProductCount', 'TotalRrice'] },
);

/** One price for each product, in the same order. */
export const getProductPrices = read<
  { goodsInfos: readonly { AssertID: string; GoodsID: string }[] },
  { goodsPriceInfos?: readonly ({ Price?: number | null } | null)[] | null } | null
>('POST YunReplace/YTHResultOneClickPrice');

export const withdrawProducts = changeOnce<{ ResultIds: readonly string[]; ReceiveSteamId: string }, boolean>(
  'POST YunReplace/WithDrawResult',
  { failsIf: 'empty' },
);

export enum RecordType {
  sold = 1,
  withdrawn = 2,
}

export interface ProductTradeRecordInfo {
  ResultId: string;
  RecordTime: string;
  ResultState: string;
  Property: GoodsProperty[] | null;
  Img: string;
  Name: string;
  ResultPrice: number;
  WearValue: number | null;
}
/** The server spells the paging fields with small initial letters. */
export const getProductRecords = read<
  { pageIndex: number; pageSize: number; RecordType: RecordType; SearchKey: string },
  Page<ProductTradeRecordInfo>
>('POST YunReplace/YunResultTradeRecordList');

interface ProductTradeDetailInfo {
  /** 1 and 2 sold, 3 withdrawn to Steam. */
  TradeType: number;
  SellerImg: string;
  SellerName: string;
  BuyerSteamImg: string;
  BuyerSteam: string;
  OrderNum: string;
  OrderTime: string;
  ResultPrice: number;
  /** The part of the income that was paid in advance. */
  AdvancedMoney: number | null;
  Property: GoodsProperty[] | null;
  Img: string;
  Name: string;
  WearValue: number | null;
}
export const getProductRecord = read<{ resultId: string }, ProductTradeDetailInfo | null>(
  'GET YunReplace/YunResultTradeRecordDetail',
);
