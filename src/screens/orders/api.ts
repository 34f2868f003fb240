import type { AssetPreview } from '@/core/api/market';
import type { OrderRecord, Seconds } from '@/core/api/orders';
import { get, post } from '@/core/contract';

export const getOrder = get<{ OrderId: string }, OrderRecord>('Order/GetOrderDetail');

/** `cancelType`: the seller's reason. */
export const cancelOrder = get<{ OrderId: string; gameId: string; cancelType?: string }, unknown>('Order/CancelOrder');

/** The buyer says that the seller has taken the item back. `flag`: so it is. */
export const reportReversal = post<{ OrderNum: string }, { flag: boolean }>('Order/ReportSellerRollBackOffer');

/** An item of a pre-sale that its buyer sells on. Money in yuan. */
export interface ResellRecord {
  /** 1 on sale, 2 sold, 3 cancelled. */
  ResellStatus: number;
  /** Somebody is buying it at the moment. */
  IsTrading: boolean;
  /** Spelled so. */
  AssrtID: string;
  GoodsNum: string;
  GoodsName: string;
  GoodsImg: string;
  CdTime: string;
  BuyPrice: number;
  ReSellPrice: number;
  Describe: string;
  ExceptionTime: Seconds;
  IsAutoShipping: boolean;
  IsCompensation: boolean;
  IsAnXInBuy: boolean;
  SaveReturn: boolean;
  OrderInfo: {
    TradeType: string;
    OrderNum: string;
    CreateTime: string;
    PayType: string;
    Amount: number;
    Bond: number;
    TransFee: number;
  } | null;
  Asset?: AssetPreview;
}

export const getResale = get<{ ID: string }, ResellRecord>('ReSellGoods/GetReSellDetail');
export const endResale = post<{ GoodNum: string }, boolean>('ReSellGoods/ReSellOffshelf');
