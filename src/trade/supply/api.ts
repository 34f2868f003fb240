import { changeOnce, read, type Nothing } from '@/core/contract';
import type { GoodsProperty } from '@/core/api/market';

/** The result of supplying a purchase request. */
export interface SupplyResult {
  /** Orders whose Steam offer can be sent now. */
  OrderIds: string[] | null;
  /** Orders whose items are still in their cool-down. */
  PreSaleOrderIds: string[] | null;
  SuccessCount: number;
  FailCount: number;
  /** Opens the payment app, if a deposit is due. */
  ActionParam: string;
  /** 1: the buyer sends the Steam offer. */
  SendOfferRole: number;
  /** The buyer pays after use. */
  IsFreePay: boolean;
  /** Only with several buyers: the orders whose offer the seller sends now. */
  NeedSendOfferOrder?: string[] | null;
}

/** The rules for sellers: the time limit for the Steam offer in minutes, and how often they may miss it. */
interface TradeSupplyConfig {
  SendConfirmSupplyOfferTime: number;
  TradeNoSupplyConfigModel: { TotalCount: number }[] | null;
}
export const getTradeSupplyConfig = read<Nothing, TradeSupplyConfig>('GET Config/QueryTradeSupplyConfig');

/** The platform's fee as a fraction of the price; empty if there is none. */
export const getFeeConfig = read<{ steamGameId: string }, { NeedSellerFeeRate?: number | null }>(
  'GET Config/QueryGameTradeFeeConfig',
  { failsIf: 'empty' },
);

/** How many items a purchase request still accepts. */
export const getReceivableCount = read<{ Id: string }, { Count: number }>('GET Purchase/GetCanPurchaseCount');

interface Supply {
  PurchaseId: string;
  /** The stock ids of the items. */
  GoodsIds: string[];
  UnitPrice: number | string;
  IsThirdGood: boolean;
  /** 2 for Android, 3 for all others. */
  CreateFrom: number;
}
/** Supplies items without a deposit. With a deposit, the cash desk sends this request. */
export const supplyItems = changeOnce<
  Supply & { PayType: number; PayScene: number; Bond: number; SumBond: number },
  SupplyResult
>('POST Purchase/PurchasePreSaleSupply', { failsIf: 'empty' });
/** Supplies items that the platform keeps. */
export const supplyCloudItems = changeOnce<Supply & { IsYunResult: true }, SupplyResult>(
  'POST Purchase/PurchaseSupply',
  { failsIf: 'empty' },
);

/** A purchase request that accepts identical items. */
export interface SupplyTarget {
  Id: string;
  UnitPrice: number;
  /** The highest number of items that the buyer accepts at once. */
  CurCount: number;
  /** The seller's bond per item. It is above 0 for items in their cool-down. */
  Bond: number;
  IsSupportPreSale: boolean;
  Icon: string;
  Propertys: GoodsProperty[] | null;
  WearMin: number;
  WearMax: number;
  Style: number;
  FadeMin: number;
  FadeMax: number;
  HeadImg: string;
  NickName: string;
}
export const findSupplyTargets = read<
  { GameId: string; SteamId: string; StockId: string; SteamGroups: readonly string[] },
  { FlowId: string; PurchaseInfos: SupplyTarget[] | null }
>('POST SteamUserProfile/QueryOneToManySupply', { zeros: ['PurchaseInfos.CurCount', 'PurchaseInfos.Bond'] });

export interface SupplyPart {
  PurchaseId: string;
  UnitPrice: number;
  SupplyCount: number;
  Bond: number;
}
export const supplyMany = changeOnce<
  {
    FlowId: string;
    GameId: string;
    PayType: number;
    PayScene: number;
    SumBond: number;
    PurchaseInfos: SupplyPart[];
    CreateFrom: number;
  },
  SupplyResult
>('POST Purchase/OneToManySupply', { failsIf: 'empty' });
