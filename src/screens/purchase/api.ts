import type { Id } from '@/core/helpers/sameId';
import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import { ownNames } from '@/core/api/ownNames';
import type { GoodsProperty, GoodsTypeCondition, PropertyCondition } from '@/core/api/market';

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

/** What every list shows of a purchase request of the user. Money in yuan. */
export interface ShownRequest extends Requirements {
  Id: string;
  GoodsName: string;
  Icon: string;
  UnitPrice: number;
  // the account that gets the items
  SteamNickName: string;
  SteamHead: string;
  CreateDate: string;
}

/** Among the user's requests for one item type. */
export interface RequestOfItem extends ShownRequest {
  /** The item type. */
  PresettingGoodsId: string;
  /** How many are still wanted. */
  CurCount: number;
  /** What the best request for this item type pays. */
  CurMaxPrice: number;
  State: number;
  /** Paid after each supply, and not from the purchase fund. */
  IsFreePurchase: boolean;
}

/** Among all requests of one state. */
export interface OwnRequest extends RequestOfItem {
  /** Its place among those for this item type; 0 while it isn't buying. */
  PriceRank: number;
  IsSupportPreSale: boolean;
  /** The fund no longer covers it. It goes on by itself when the fund is recharged within this time. */
  IsRemainingAmountPause: boolean;
  RechargeSecond: number;
}

/** Among those that others outbid. */
export interface OutbidRequest extends ShownRequest {
  PriceRank: number;
  /** What would take the first place. */
  SuggestPrice: number;
  IsSupportPreSale: boolean;
}

/** A single request, to be changed. It doesn't say whether it is paused. */
export interface RequestDetail extends Omit<ShownRequest, 'CreateDate'> {
  PresettingGoodsId: string;
  Propertys: GoodsProperty[] | null;
  CurCount: number;
  IsFreePurchase: boolean;
  /** What one that is paid after use may still cost. */
  RemainingAmount: number;
  IsSupportPreSale: boolean;
  SteamID: string;
  /** Goes back as it came. */
  AutoReceive: number;
}

/** Whether the platform buys for the user at all. */
export const getPurchaseState = read<Nothing, boolean>('GET Purchase/GetPurchaseState');
/** Answers with the new state. */
export const switchPurchases = change<{ IsOpen: boolean }, boolean | null>('GET Purchase/PurchaseStateChangeNew');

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
  SkinId?: Id[];
  PageIndex: number;
  PageSize: number;
}
export const getOwnRequests = read<OwnRequestQuery, Page<OwnRequest>>('POST Purchase/GetPurchasePageListNew');

// By the ids of requests. `false`: it wasn't done.
export const pauseRequests = change<string[], boolean>('POST Purchase/PurchasePause', { failsIf: 'empty' });
export const openRequests = change<string[], boolean>('POST Purchase/PurchaseOpen', { failsIf: 'empty' });
export const stopRequests = change<string[], boolean>('POST Purchase/BatchPurchaseStop', { failsIf: 'empty' });
/** Sent again, it would ask once more for what has been supplied since. */
export const changeCounts = changeOnce<{ PurchaseIds: string[]; Count: string }, boolean>(
  'POST Purchase/PurchaseUpdateCount',
  { failsIf: 'empty' },
);

/** What the user asks for already, and whether there may be more. */
export interface PublishCheck {
  IsJumpMiddlePage: boolean;
  PurchaseList: RequestOfItem[] | null;
  TopMessage?: string;
  IsShowAddCredit?: boolean;
  CanPurchase?: boolean;
}
export const checkPublishing = read<{ PresettingGoodsId: string }, PublishCheck>('POST Purchase/PurchasePublishCheck', {
  failsIf: 'empty',
});

/** What can be required of an item type. */
interface WearSeedIndexModel {
  CanPaintWear?: boolean;
  CanPaintLabel?: boolean;
  CanFade?: boolean;
  Wears?: { StartValue: number; EndValue: number }[] | null;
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

export const getPurchaseInfo = read<{ Id: string }, RequestDetail>('GET Purchase/GetPurchaseInfo', {
  failsIf: 'empty',
});

/** A request as it is published or, with its `Id`, changed. */
export interface PurchaseTerms extends Requirements {
  Id?: string;
  PresettingGoodsId: string;
  /** As typed in the form, or as the platform has named them. */
  UnitPrice: string | number;
  Count: string | number;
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

export const getPricingList = read<{ GameId: string }, OutbidRequest[]>(
  'POST Purchase/GetPurchaseOneClickPricingListNew',
);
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
interface BoxPurchasePage {
  BoxHashName: string;
  /** 1 to 6. */
  Rarity: number;
  /** 0 normal, 1 StatTrak. */
  Quality: number;
  Exterior: number;
  /** One for each exterior. */
  PriceList: { WearName: string; MinPrice: number; MaxPrice: number }[] | null;
}
/** Which of its items are meant. For a trade-up, the server chooses. */
export type BoxChoice = { Rarity: number; Quality: number; Exterior: number } | { FormulaId: string | number };
export const getBoxPurchasePage = read<{ GameId: string; BoxHashName: string } & BoxChoice, BoxPurchasePage>(
  'POST Purchase/GetBoxPurchasePage',
);

export interface BoxPurchaseGoods {
  /** The item type. */
  PurchaseId: string;
  /** 0: it has no price. */
  PurchaseUnitPrice: number;
  Name: string;
  Icon: string;
  Propertys: GoodsProperty[] | null;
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
