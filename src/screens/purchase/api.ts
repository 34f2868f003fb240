import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import { ownNames } from '@/core/api/ownNames';
import type { GoodsProperty, GoodsTypeCondition, PropertyCondition } from '@/core/api/market';
import type { WearRange } from '@/trade/propertyFilter/params';

/** What a wanted item has to be like. */
export interface Requirements {
  // 0 and 0: any wear
  WearMin: number;
  WearMax: number;
  /** 0 any, 1 to 4 a phase, 5 to 8 a gem. */
  Style: number;
  // fractions; 0: any fade
  FadeMin: number;
  FadeMax: number;
}

export const RequestState = { paused: 0, buying: 1, offline: 2 } as const;

/** A purchase request of the user. Money in yuan. */
export interface OwnRequest extends Requirements {
  Id: string;
  /** The item type. */
  PresettingGoodsId: string;
  GoodsName: string;
  Icon: string;
  Propertys: GoodsProperty[];
  UnitPrice: number;
  /** How many are still wanted. */
  CurCount: number;
  /** What the best request for this item type pays. */
  CurMaxPrice: number;
  /** Its place among them; 0 while it isn't buying. */
  PriceRank: number;
  /** What would take the first place. */
  SuggestPrice?: number;
  State: number;
  /** Paid after each supply, and not from the purchase fund. */
  IsFreePurchase: boolean;
  /** What such a request may still cost. */
  RemainingAmount?: number;
  IsSupportPreSale: boolean;
  /** The fund no longer covers it. It goes on by itself when the fund is recharged within this time. */
  IsRemainingAmountPause?: boolean;
  RechargeSecond?: number;
  CreateDate: string;
  // the account that gets the items
  SteamID: string;
  SteamNickName: string;
  SteamHead: string;
  AutoReceive: number;
}

/** Whether the platform buys for the user at all. */
export const getPurchaseState = read<Nothing, boolean>('GET Purchase/GetPurchaseState');
/** Answers with the new state. */
export const switchPurchases = change<{ IsOpen: boolean }, boolean>('GET Purchase/PurchaseStateChangeNew');

export interface OwnRequestQuery {
  State: number;
  GoodName: string;
  GameId: string;
  GoodsType?: GoodsTypeCondition[];
  Property?: PropertyCondition[];
  StartPice?: number | string;
  EndPice?: number | string;
  ArrColorKey?: string[];
  StartPaintWear?: number | string;
  EndPaintWear?: number | string;
  SkinId?: string[];
  PageIndex: number;
  PageSize: number;
}
export const getOwnRequests = read<OwnRequestQuery, Page<OwnRequest>>('POST Purchase/GetPurchasePageListNew');

// By the ids of requests. `false`: it wasn't done.
export const pauseRequests = change<string[], boolean>('POST Purchase/PurchasePause', { failsIf: 'false' });
export const openRequests = change<string[], boolean>('POST Purchase/PurchaseOpen', { failsIf: 'false' });
export const stopRequests = change<string[], boolean>('POST Purchase/BatchPurchaseStop', { failsIf: 'false' });
/** Sent again, it would ask once more for what has been supplied since. */
export const changeCounts = changeOnce<{ PurchaseIds: string[]; Count: string }, boolean>(
  'POST Purchase/PurchaseUpdateCount',
  { failsIf: 'false' },
);

/** What the user asks for already, and whether there may be more. */
export interface PublishCheck {
  IsJumpMiddlePage: boolean;
  PurchaseList: OwnRequest[] | null;
  TopMessage?: string;
  IsShowAddCredit?: boolean;
  CanPurchase?: boolean;
}
export const checkPublishing = read<{ PresettingGoodsId: string }, PublishCheck>('POST Purchase/PurchasePublishCheck', {
  failsIf: 'empty',
});

/** What can be required of an item type. */
export interface WearSeedIndexModel {
  CanPaintWear?: boolean;
  CanPaintLabel?: boolean;
  CanFade?: boolean;
  Wears?: WearRange[] | null;
  MinFloatValue?: number;
  MaxFloatValue?: number;
  Filter?: { PaintIndexLabelName: string }[] | null;
}
export const getWearSeedIndexModel = read<{ Id: string }, WearSeedIndexModel>('GET Purchase/GetWearSeedIndexModel');

/** Prices of an item type with such requirements, in yuan. The bounds are 0 where there is none. */
export interface PurchasePriceInfo {
  BottomPrice: number;
  QGTopPrice: number;
  MinPrice: number;
  MaxPrice: number;
  /** The reference price; without it, the second. */
  CurrentPrice: number;
  CKPrice: number;
}
export const getPurchasePriceInfo = read<
  { PresettingGoodsId: string } & Partial<Pick<Requirements, 'Style' | 'FadeMin' | 'FadeMax'>>,
  PurchasePriceInfo
>(`POST ${ownNames.purchasePrices}`, { failsIf: 'empty' });

export const getPurchaseInfo = read<{ Id: string }, OwnRequest>('GET Purchase/GetPurchaseInfo', { failsIf: 'empty' });

/** A request as it is published or, with its `Id`, changed. */
export interface PurchaseTerms extends Requirements {
  Id?: string;
  PresettingGoodsId: string;
  UnitPrice: string;
  Count: string;
  AutoReceive: number;
  /** Paid after use. */
  IsFreePay: boolean;
  IsSupportPreSale: boolean;
  SteamID?: string;
}
export interface Published {
  ID: string;
  IsFreePay: boolean;
  /** Opens the payment app to sign the agreement; empty when there is nothing to sign. */
  ActionParam: string;
}
export const publishRequest = change<PurchaseTerms, Published>('POST Purchase/PurchasePublishNew', {
  failsIf: 'empty',
});
export const editRequest = change<PurchaseTerms, Published>('POST Purchase/PurchaseEditNew', { failsIf: 'empty' });

/** 0 not signed, 1 under way, 2 signed. */
export const getSignStates = read<{ PurchaseIds: string[] }, { SignState: number }[]>(
  'POST Purchase/GetPurchaseSignStatus',
);

export const getPricingList = read<{ GameId: string }, OwnRequest[]>('POST Purchase/GetPurchaseOneClickPricingListNew');
export const priceAtOnce = change<string[], { MarkID: string }>('POST Purchase/PurchaseOneClickPricing', {
  failsIf: 'empty',
});
export interface PricingProgress {
  Total: number;
  SuccessCount: number;
  FailCount: number;
}
export const getPricingProgress = read<{ markId: string }, PricingProgress>(
  'GET Purchase/GetUpdateRolePermissionProportion',
  { failsIf: 'empty' },
);

/** Requests for all items of one rarity in a weapon case. */
export interface BoxPurchasePage {
  BoxHashName: string;
  /** 1 to 6. */
  Rarity: number;
  /** 0 normal, 1 StatTrak. */
  Quality: number;
  Exterior: number;
  /** One for each exterior. */
  PriceList: { WearName: string; MinPrice: number; MaxPrice: number }[] | null;
}
export const getBoxPurchasePage = read<
  { GameId: string; BoxHashName: string } & (
    { Rarity: number; Quality: number; Exterior: number } | { FormulaId: string }
  ),
  BoxPurchasePage
>('POST Purchase/GetBoxPurchasePage');

export interface BoxPurchaseGoods {
  /** The item type. */
  PurchaseId: string;
  /** 0: it has no price. */
  PurchaseUnitPrice: number;
  Name: string;
  Icon: string;
  Propertys: GoodsProperty[];
  IsAlreadyPurchase: boolean;
}
type WearText = number | string;
export const preConfirmBox = read<
  {
    GameId: string;
    BoxHashName: string;
    Rarity: number;
    Quality: number;
    Exterior: number;
    PurchaseCount: string;
    WearMin: WearText;
    WearMax: WearText;
  },
  { BoxPurchaseGoodsList: BoxPurchaseGoods[] | null }
>('POST Purchase/BoxPurchasePublishPreConfirm');
export const publishBox = changeOnce<
  {
    PurchaseGoodsList: { PresettingGoodsId: string; UnitPrice: number }[];
    PurchaseCount: string;
    WearMin: WearText;
    WearMax: WearText;
    SteamID?: string;
  },
  unknown
>('POST Purchase/BoxPurchasePublish');
