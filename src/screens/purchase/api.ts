import type { Id } from '@/core/helpers/sameId';
import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import { ownNames } from '@/core/api/ownNames';
import type { GoodsProperty, GoodsTypeCondition, PropertyCondition } from '@/core/api/market';

/** The conditions that a wanted item has to meet. */
export interface Requirements {
  // 0 and 0 stand for any wear
  WearMin: number;
  WearMax: number;
  /** 0 any, 1 to 4 a phase, 5 to 8 a gem. */
  Style: number;
  // fractions; 0 stands for any fade
  FadeMin: number;
  FadeMax: number;
}

export const RequestState = { paused: 0, buying: 1, offline: 2 } as const;

/** The fields of a purchase request that all lists of the user's requests have. Money in yuan. */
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

/** A request in the list for one item type. */
export interface RequestOfItem extends ShownRequest {
  /** The item type's id. */
  PresettingGoodsId: string;
  /** How many items are still wanted. */
  CurCount: number;
  /** The highest price that any request offers for this item type. */
  CurMaxPrice: number;
  State: number;
  /** The request is paid after each supply, and not from the purchase fund. */
  IsFreePurchase: boolean;
}

/** A request in the list of all requests of one state. */
export interface OwnRequest extends RequestOfItem {
  /** The request's rank among those for this item type; 0 while it isn't active. */
  PriceRank: number;
  IsSupportPreSale: boolean;
  /** Paused because the fund no longer covers it. It resumes by itself when the fund is recharged within this time. */
  IsRemainingAmountPause: boolean;
  RechargeSecond: number;
}

/** A request in the list of those that others outbid. */
export interface OutbidRequest extends ShownRequest {
  PriceRank: number;
  /** The price that would take the first place. */
  SuggestPrice: number;
  IsSupportPreSale: boolean;
}

/** A single request, as its edit form loads it. It doesn't say whether it is paused. */
export interface RequestDetail extends Omit<ShownRequest, 'CreateDate'> {
  PresettingGoodsId: string;
  Propertys: GoodsProperty[] | null;
  CurCount: number;
  IsFreePurchase: boolean;
  /** For a request that is paid after use: how much it may still cost. */
  RemainingAmount: number;
  IsSupportPreSale: boolean;
  SteamID: string;
  /** Sent back unchanged when the request is edited. */
  AutoReceive: number;
}

/** Whether the user's purchase requests are switched on. */
export const getPurchaseState = read<Nothing, boolean>('GET Purchase/GetPurchaseState');
/** Returns the new state. */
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

// Takes the ids of requests. `false` means failure.
export const pauseRequests = change<string[], boolean>('POST Purchase/PurchasePause', { failsIf: 'empty' });
export const openRequests = change<string[], boolean>('POST Purchase/PurchaseOpen', { failsIf: 'empty' });
export const stopRequests = change<string[], boolean>('POST Purchase/BatchPurchaseStop', { failsIf: 'empty' });
/** Mustn't be sent twice: the second one would ask again for items that were supplied in between. */
export const changeCounts = changeOnce<{ PurchaseIds: string[]; Count: string }, boolean>(
  'POST Purchase/PurchaseUpdateCount',
  { failsIf: 'empty' },
);

/** The user's requests for an item type, and whether another one is allowed. */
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

/** The conditions that an item type supports. */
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

/** Prices of an item type under such conditions, in yuan. A bound is 0 where there is none. */
export interface PurchasePriceInfo {
  BottomPrice: number;
  QGTopPrice: number;
  MinPrice: number;
  MaxPrice: number;
  /** The reference price; `CKPrice` replaces it where it is missing. */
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
  /** The price as typed in the form, or as the platform has suggested it. */
  UnitPrice: string | number;
  Count: string | number;
  AutoReceive: number;
  /** The request is paid after use. */
  IsFreePay: boolean;
  IsSupportPreSale: boolean;
  SteamID?: string;
}
export interface Published {
  ID: string;
  IsFreePay: boolean;
  /** Opens the payment app to sign the agreement. Empty when nothing has to be signed. */
  ActionParam: string;
}
export const publishRequest = change<PurchaseTerms, Published>('POST Purchase/PurchasePublishNew', {
  failsIf: 'empty',
});
export const editRequest = change<PurchaseTerms, Published>('POST Purchase/PurchaseEditNew', { failsIf: 'empty' });

/** `SignState`: 0 not signed, 1 in progress, 2 signed. */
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
  /** The grade, from 1 to 6. */
  Rarity: number;
  /** 0 normal, 1 StatTrak. */
  Quality: number;
  Exterior: number;
  /** One entry for each exterior. */
  PriceList: { WearName: string; MinPrice: number; MaxPrice: number }[] | null;
}
/** Selects items of the case. For a trade-up, the server chooses. */
export type BoxChoice = { Rarity: number; Quality: number; Exterior: number } | { FormulaId: string | number };
export const getBoxPurchasePage = read<{ GameId: string; BoxHashName: string } & BoxChoice, BoxPurchasePage>(
  'POST Purchase/GetBoxPurchasePage',
);

export interface BoxPurchaseGoods {
  /** The item type's id. */
  PurchaseId: string;
  /** 0 where the item has no price. */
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
