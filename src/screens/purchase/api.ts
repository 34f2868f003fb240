import { change, confirmed, get, post, single, withRecord, type Nothing, type Page } from '@/core/contract';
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
export const getPurchaseState = get<Nothing, boolean>('Purchase/GetPurchaseState');
/** Answers with the new state. */
export const switchPurchases = change(get<{ IsOpen: boolean }, boolean>('Purchase/PurchaseStateChangeNew'));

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
export const getOwnRequests = post<OwnRequestQuery, Page<OwnRequest>>('Purchase/GetPurchasePageListNew');

// By the ids of requests. `false`: it wasn't done.
export const pauseRequests = confirmed(post<string[], boolean>('Purchase/PurchasePause'));
export const openRequests = confirmed(post<string[], boolean>('Purchase/PurchaseOpen'));
export const stopRequests = confirmed(post<string[], boolean>('Purchase/BatchPurchaseStop'));
/** Sent again, it would ask once more for what has been supplied since. */
export const changeCounts = single(
  confirmed(post<{ PurchaseIds: string[]; Count: string }, boolean>('Purchase/PurchaseUpdateCount')),
);

/** What the user asks for already, and whether there may be more. */
export interface PublishCheck {
  IsJumpMiddlePage: boolean;
  PurchaseList: OwnRequest[] | null;
  TopMessage?: string;
  IsShowAddCredit?: boolean;
  CanPurchase?: boolean;
}
export const checkPublishing = withRecord(
  post<{ PresettingGoodsId: string }, PublishCheck>('Purchase/PurchasePublishCheck'),
);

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
export const getWearSeedIndexModel = get<{ Id: string }, WearSeedIndexModel>('Purchase/GetWearSeedIndexModel');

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
export const getPurchasePriceInfo = withRecord(
  post<{ PresettingGoodsId: string } & Partial<Pick<Requirements, 'Style' | 'FadeMin' | 'FadeMax'>>, PurchasePriceInfo>(
    ownNames.purchasePrices,
  ),
);

export const getPurchaseInfo = withRecord(get<{ Id: string }, OwnRequest>('Purchase/GetPurchaseInfo'));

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
export const publishRequest = withRecord(change(post<PurchaseTerms, Published>('Purchase/PurchasePublishNew')));
export const editRequest = withRecord(change(post<PurchaseTerms, Published>('Purchase/PurchaseEditNew')));

/** 0 not signed, 1 under way, 2 signed. */
export const getSignStates = post<{ PurchaseIds: string[] }, { SignState: number }[]>('Purchase/GetPurchaseSignStatus');

export const getPricingList = post<{ GameId: string }, OwnRequest[]>('Purchase/GetPurchaseOneClickPricingListNew');
export const priceAtOnce = withRecord(change(post<string[], { MarkID: string }>('Purchase/PurchaseOneClickPricing')));
export interface PricingProgress {
  Total: number;
  SuccessCount: number;
  FailCount: number;
}
export const getPricingProgress = withRecord(
  get<{ markId: string }, PricingProgress>('Purchase/GetUpdateRolePermissionProportion'),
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
export const getBoxPurchasePage = post<
  { GameId: string; BoxHashName: string } & (
    { Rarity: number; Quality: number; Exterior: number } | { FormulaId: string }
  ),
  BoxPurchasePage
>('Purchase/GetBoxPurchasePage');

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
export const preConfirmBox = post<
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
>('Purchase/BoxPurchasePublishPreConfirm');
export const publishBox = single(
  change(
    post<
      {
        PurchaseGoodsList: { PresettingGoodsId: string; UnitPrice: number }[];
        PurchaseCount: string;
        WearMin: WearText;
        WearMax: WearText;
        SteamID?: string;
      },
      unknown
    >('Purchase/BoxPurchasePublish'),
  ),
);
