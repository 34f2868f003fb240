import { get, post, type Page } from '@/core/contract';
import type { GoodsProperty, GoodsTypeCondition, PropertyCondition } from '@/core/api/market';

/** 0 weapon cases, 1 capsules. */
export type CaseKind = 0 | 1;

/** A number of equal cases that an owner offers. Whoever buys some of them has them opened. */
export interface CaseListing {
  GoodsNum: string;
  BoxName: string;
  BoxImage: string;
  /** Yuan for one case. */
  UnitPrice: number;
  /** The fewest cases that one purchase opens. */
  StartingCount: number;
  RemainingCount: number;
  /** Cases opened since the last top drop. */
  AlreadyPaddedCount: number;
  /** Top drops so far. */
  GoldenCount: number;
  GoodsType: CaseKind;
  SellerHead: string;
  SellerUserName: string;
}

/** What came out of the cases of one kind. */
export interface CaseOpenStat {
  BoxName: string;
  BoxImage: string;
  OpenCount: number;
  /** Special items. */
  GoldenCount: number;
  AncientRarity: number;
  LegendaryRarity: number;
  MythicalRarity: number;
  RareRarity: number;
}

export interface CaseDetail extends CaseListing {
  /** The case's name on Steam's market. */
  HashName?: string;
  BoxsDayRecord?: {
    /** The account that holds the cases and opens them. */
    SellerSteamId: string;
    UpdateTime: string;
    /** What the account has opened today. */
    BoxsDayRecords: CaseOpenStat[] | null;
  } | null;
}

/** The stages of an item that came out of a case. */
export const ItemState = {
  /** Waits to be retrieved. */
  pending: 100,
  /** The owner has to send it. */
  toSend: 200,
  sending: 201,
  /** A trade offer waits for the buyer. */
  toAccept: 202,
  protected: 300,
  done: 400,
  void: 401,
} as const;

/** An item that came out of a case. Its fields have two names, depending on the call: read them with `openedItem`. */
export interface BoxResultItem {
  ID: string;
  Status: number;
  /** Seconds left in this stage. */
  RemainingTime?: number;
  SPName?: string;
  GoodsName?: string;
  Img?: string;
  GoodsImg?: string;
  Wear?: number | string | null;
  WearValue?: number | string | null;
  /** 1 to 6 and 11 to 15. */
  Rarity?: number;
  IsSpecial?: boolean;
  Property?: GoodsProperty[] | null;
  HashName?: string;
  /** The Steam account that it goes to. */
  RetrieveSteamAvatar?: string;
  RetrieveSteamNickName?: string;
  /** When it came, on the phone's clock: `withArrival` adds it. */
  since?: number;
}

export const getCaseHall = post<
  {
    SearchValue?: string;
    /** 1 newest, 2 cheapest, 3 from one case on, 4 longest without a top drop, 5 luckiest accounts. */
    SortValue?: number;
    /** The cases of one owner's account. */
    SteamId?: string;
    PageIndex: number;
    PageSize: number;
  },
  Page<CaseListing>
>('OpenBox/BoxsHall');

export const getCaseDetail = get<{ GoodsNum: string }, CaseDetail>('OpenBox/BoxsGoodsDetail');

export const getTopItems = get<{ SteamId: string; TopsCount: number; Is24Hours: boolean }, BoxResultItem[]>(
  'OpenBox/BoxHisToryTops',
);

/** Every kind of case that there is. */
export interface CaseName {
  Image: string;
  Name: string;
}
export const getCaseNames = get<{ PageIndex: number; PageSize: number }, Page<CaseName>>('OpenBox/BoxsList');

export interface CaseOwnerInfo {
  SteamId: string;
  SellerHead: string;
  SellerUserName: string;
  OpenCount?: number;
  GoldenCount?: number;
  /** 0.05 is 5 %. */
  GoldenRate?: number;
}
export const getCaseOwner = get<{ SteamId: string }, CaseOwnerInfo>('OpenBox/BoxOwnerDetail');

/** `HashName` "": all kinds of cases. */
export const getOpenRecords = get<
  { SteamId: string; HashName: string; PageIndex: number; PageSize: number },
  Page<CaseOpenStat>
>('OpenBox/BoxsOpenedList');

/** What the reel shows. */
export interface OpeningAnimation {
  BoxImg: string;
  BoxName: string;
  /** Cases in the order. */
  TotalCount: number;
  ResultCount: number;
  Results: BoxResultItem[] | null;
  /** What passes by before a result. */
  ImgItems: Pick<BoxResultItem, 'Rarity' | 'IsSpecial' | 'Img' | 'GoodsImg'>[] | null;
}

/** `Status`: 0 in the queue, 100 being opened, 200 the first results are there, 900 all of them. */
export interface BoxOpeningState {
  Status: number | string;
  NeedWaitUserCount: number;
  NeedWaitBoxCount: number;
  Animation: OpeningAnimation | null;
}

/** `source`: 0 right after the payment, 1 from an order's page. */
export const getOpeningState = get<{ OrderNum: string; source: 0 | 1; oldStatus?: number | string }, BoxOpeningState>(
  'OpenBox/CreateOrderAfterAnimation',
);

export const CaseRole = { buyer: 1, owner: 2 } as const;
export type CaseRole = (typeof CaseRole)[keyof typeof CaseRole];

export interface BoxResultListQuery {
  GameId: string | number;
  RoleType: CaseRole;
  /** For the buyer 1 pending, 2 retrieving, 3 protected, 4 completed; for the owner 2 to deliver, 3 protected, 4 done. */
  PageType: number;
  GoodsType?: GoodsTypeCondition[];
  Property?: PropertyCondition[];
  /** The buyer's lists use the small letters. */
  pageIndex?: number;
  pageSize?: number;
  PageIndex?: number;
  PageSize?: number;
}
export const getOpenedItems = post<BoxResultListQuery, Page<BoxResultItem>>('OpenBox/MyResultList');

/** The Steam user behind a trade link. */
export interface TradeLinkOwner {
  Img: string;
  NickName: string;
  JoinTime: string;
}
export const checkTradeLink = post<{ TradeLink: string }, TradeLinkOwner>('OpenBox/TradeLinkAnalysis');

/** `Type` 1: to one of the user's accounts, 2: to a trade link. */
export const retrieveItems = post<{ IDs: string[]; Type: 1 | 2; Address?: string }, unknown>(
  'OpenBox/BoxResultRetrieve',
);

export const CaseOrderState = { cancelled: -1, unpaid: 0, opening: 1, completed: 9 } as const;
export type CaseOrderState = (typeof CaseOrderState)[keyof typeof CaseOrderState];

export interface BoxOrderRecord {
  OrderNum: string;
  Status: number;
  CreateTime: string;
  BoxName: string;
  BoxImg: string;
  GoodsType: CaseKind;
  UnitPrice: number;
  TotalCount: number;
  /** Cases opened so far. */
  ResultCount?: number;
  TotalMoney: number;
  /** Seconds left to pay. */
  RemainingTime?: number;
  /** Why it was cancelled. */
  CurrentReasons?: string;
  PayType?: string;
  SellerSteamNickName: string;
  SellerSteamPicture: string;
  BuyerSteamNickName: string;
  BuyerSteamPicture: string;
  NeedWaitUserCount?: number;
  NeedWaitBoxCount?: number;
  Results?: BoxResultItem[] | null;
  /** When it came, on the phone's clock: `withArrival` adds it. */
  since?: number;
}

/** `OrderType`: 0 all, 1 unpaid, 2 being opened, 3 completed, 4 cancelled. */
export const getCaseOrders = post<
  { RoleType: CaseRole; OrderType: number; PageIndex: number; PageSize: number },
  Page<BoxOrderRecord>
>('OpenBox/MyOrderList');

export const getCaseOrder = get<{ OrderNum: string }, BoxOrderRecord>('OpenBox/MyOrderDetail');
