import { changeOnce, read, type Nothing } from '@/core/contract';
import type { GoodsProperty } from '@/core/api/market';

/** What has become of a supply. */
export interface SupplyResult {
  /** Orders whose item can be offered on Steam now. */
  OrderIds: string[] | null;
  /** Orders whose item is still in its cool-down. */
  PreSaleOrderIds: string[] | null;
  SuccessCount: number;
  FailCount: number;
  /** For the payment app, where a deposit is due. */
  ActionParam: string;
  /** 1: the buyer sends the Steam offer. */
  SendOfferRole: number;
  /** The buyer pays after use. */
  IsFreePay: boolean;
  /** Several buyers at once: the orders whose offer the seller sends now. */
  NeedSendOfferOrder?: string[] | null;
}

/** The rules for sellers: how many minutes they have for the Steam offer, and how often they may miss that. */
interface TradeSupplyConfig {
  SendConfirmSupplyOfferTime: number;
  TradeNoSupplyConfigModel: { TotalCount: number }[] | null;
}
export const getTradeSupplyConfig = read<Nothing, TradeSupplyConfig>('GET Config/QueryTradeSupplyConfig');

/** What the platform keeps of a sale: a share of its price, or nothing. */
export const getFeeConfig = read<{ steamGameId: string }, { NeedSellerFeeRate?: number | null }>(
  'GET Config/QueryGameTradeFeeConfig',
  { failsIf: 'empty' },
);

/** How many items a request still takes. */
export const getReceivableCount = read<{ Id: string }, { Count: number }>('GET Purchase/GetCanPurchaseCount');

interface Supply {
  PurchaseId: string;
  /** By `StockId`. */
  GoodsIds: string[];
  UnitPrice: number | string;
  IsThirdGood: boolean;
  /** 2 Android, 3 others. */
  CreateFrom: number;
}
/** Without a deposit. With one, the cash desk sends it. */
export const supplyItems = changeOnce<
  Supply & { PayType: number; PayScene: number; Bond: number; SumBond: number },
  SupplyResult
>('POST Purchase/PurchasePreSaleSupply', { failsIf: 'empty' });
/** Items that the platform keeps. */
export const supplyCloudItems = changeOnce<Supply & { IsYunResult: true }, SupplyResult>(
  'POST Purchase/PurchaseSupply',
  { failsIf: 'empty' },
);

/** A purchase request that identical items can go to. */
export interface SupplyTarget {
  Id: string;
  UnitPrice: number;
  /** The most that its buyer takes at once. */
  CurCount: number;
  /** What the seller leaves for each item; above 0 for items in their cool-down. */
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
