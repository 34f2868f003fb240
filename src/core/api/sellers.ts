import type { Id } from '@/core/helpers/sameId';
import { read } from '@/core/contract';

/** A seller, for the store page and the share dialogs. */
export interface SellerInfo {
  UserID: string;
  UserName: string;
  /** May be empty. */
  ShopName: string;
  Head: string;
  Level: number;
  IsFirst: boolean;
  IsAutoShipping: boolean;
  IsCompensation: boolean;
  /** The last week's share of deliveries, as a fraction; "暂无" without any. */
  AvgFahuoRate: number | string;
  /** Minutes; "暂无" without any. */
  AvgFaHuoTime: number | string;
  NotSendGoodsCount: number;
  TeamInfo?: { TeamID: string; TeamName: string; IsJoinTeam: boolean } | null;
}

/** Loads the record that "/SellerStoreContainer" opens with. */
export const getSeller = read<{ UserID: string }, SellerInfo>('GET Customer/GetUserSendInfoNew', {
  failsIf: 'empty',
  zeros: ['AvgFahuoRate', 'NotSendGoodsCount'],
});

/** A seller's trades on the platform. Money in yuan. */
export interface TradeRecord {
  /** Trades under protection. */
  SaveTradeCount: number;
  TradeSteamCount: number;
  SellCount: number;
  SellTotalPrice: number;
  BuyCount: number;
  BurTotalPrice: number;
}

/** The record of a listing's seller. Code 1001: the viewer has looked too often. */
export const getTradeRecord = read<{ GoodsNum: Id }, TradeRecord>('GET Customer/GetUserTradeMsgInfo', {
  failsIf: 'empty',
});
