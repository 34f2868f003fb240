import { change, get, post, single, withRecord, type Nothing } from '@/core/contract';
import type { GoodsProperty } from '@/core/api/market';

/** What has become of a supply. */
export interface SupplyResult {
  /** Orders whose item can be offered on Steam now. */
  OrderIds?: string[] | null;
  /** Orders whose item is still in its cool-down. */
  PreSaleOrderIds?: string[] | null;
  SuccessCount?: number;
  FailCount?: number;
  /** 1: the buyer sends the Steam offer. */
  SendOfferRole?: number;
  /** The buyer pays after use. */
  IsFreePay?: boolean;
  /** Several buyers at once: the orders whose offer the seller sends now. */
  NeedSendOfferOrder?: string[] | null;
}

/** The rules for sellers: how many minutes they have for the Steam offer, and how often they may miss that. */
export interface TradeSupplyConfig {
  SendConfirmSupplyOfferTime: number;
  TradeNoSupplyConfigModel: { TotalCount: number }[] | null;
}
export const getTradeSupplyConfig = get<Nothing, TradeSupplyConfig>('Config/QueryTradeSupplyConfig');

/** What the platform keeps of a sale: a share of its price. */
export const getFeeConfig = withRecord(
  get<{ steamGameId: string }, { NeedSellerFeeRate: number }>('Config/QueryGameTradeFeeConfig'),
);

/** How many items a request still takes. */
export const getReceivableCount = get<{ Id: string }, { Count: number }>('Purchase/GetCanPurchaseCount');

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
export const supplyItems = single(
  withRecord(
    change(
      post<Supply & { PayType: number; PayScene: number; Bond: number; SumBond: number }, SupplyResult>(
        'Purchase/PurchasePreSaleSupply',
      ),
    ),
  ),
);
/** Items that the platform keeps. */
export const supplyCloudItems = single(
  withRecord(change(post<Supply & { IsYunResult: true }, SupplyResult>('Purchase/PurchaseSupply'))),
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
  /** The buyer sends the Steam offer. */
  IsBuyerSendOffer?: boolean;
  Icon: string;
  Propertys: GoodsProperty[];
  WearMin: number;
  WearMax: number;
  Style: number;
  FadeMin: number;
  FadeMax: number;
  HeadImg: string;
  NickName: string;
}
export const findSupplyTargets = post<
  { GameId: string; SteamId: string; StockId: string; SteamGroups: readonly string[] },
  { FlowId: string; PurchaseInfos: SupplyTarget[] | null }
>('SteamUserProfile/QueryOneToManySupply');

export interface SupplyPart {
  PurchaseId: string;
  UnitPrice: number;
  SupplyCount: number;
  Bond: number;
}
export const supplyMany = single(
  withRecord(
    change(
      post<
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
      >('Purchase/OneToManySupply'),
    ),
  ),
);
