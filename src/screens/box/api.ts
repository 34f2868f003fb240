import { change, changeOnce, read, type EmptyBody, type Nothing, type Page } from '@/core/contract';
import type { GoodsProperty, GoodsTypeCondition, PropertyCondition } from '@/core/api/market';

/** The kind of case: 0 weapon cases, 1 capsules. */
type CaseKind = 0 | 1;

/** A set of equal cases for sale. Cases that are bought are opened for the buyer. */
export interface CaseListing {
  GoodsNum: string;
  BoxName: string;
  BoxImage: string;
  /** The price of one case, in yuan. */
  UnitPrice: number;
  /** The minimum number of cases in one purchase. */
  StartingCount: number;
  RemainingCount: number;
  /** The number of cases opened since the last top drop. */
  AlreadyPaddedCount: number;
  /** The number of top drops so far. */
  GoldenCount: number;
  GoodsType: CaseKind;
  SellerHead: string;
  SellerUserName: string;
}

/** The outcomes from one kind of case. */
export interface CaseOpenStat {
  BoxName: string;
  BoxImage: string;
  OpenCount: number;
  /** The number of special items. */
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
    /** The Steam account that holds and opens the cases. */
    SellerSteamId: string;
    UpdateTime: string;
    /** The cases that this account has opened today. */
    BoxsDayRecords: CaseOpenStat[] | null;
  } | null;
}

/** The states of an item that came out of a case. */
export const ItemState = {
  /** Waits until the buyer retrieves it. */
  pending: 100,
  /** Waits until the owner sends it. */
  toSend: 200,
  sending: 201,
  /** Waits until the buyer accepts the trade offer. */
  toAccept: 202,
  protected: 300,
  done: 400,
  void: 401,
} as const;

/** An item that came out of a case. Some fields have different names in different responses, so read them with `openedItem`. */
export interface OpenedItem {
  SPName?: string;
  GoodsName?: string;
  Img?: string;
  GoodsImg?: string;
  Wear?: number | null;
  WearValue?: number | null;
  /** The rarity: 1 to 6, or 11 to 15. */
  Rarity?: number;
  IsSpecial?: boolean;
  Property?: GoodsProperty[] | null;
}

/** An item that the platform keeps for its buyer until it is retrieved. */
export interface BoxResultItem extends OpenedItem {
  ID: string;
  Status: number;
  /** The remaining seconds in this state. */
  RemainingTime?: number;
  /** The Steam account that receives the item. */
  RetrieveSteamAvatar?: string;
  RetrieveSteamNickName?: string;
  /** When the response arrived. Added by `timed`. */
  answeredAt?: number;
}

export const getCaseHall = read<
  {
    SearchValue?: string;
    /** 1 newest, 2 cheapest, 3 sets that sell single cases, 4 most cases since a top drop, 5 luckiest accounts. */
    SortValue?: number;
    /** Limits the result to cases of this Steam account. */
    SteamId?: string;
    PageIndex: number;
    PageSize: number;
  },
  Page<CaseListing>
>('POST OpenBox/BoxsHall', { zeros: ['GoodsType'] });

export const getCaseDetail = read<{ GoodsNum: string }, CaseDetail>('GET OpenBox/BoxsGoodsDetail', {
  zeros: ['GoodsType'],
});

export interface TopItem extends OpenedItem {
  HashName?: string;
}
/** The best items that an account has drawn. */
export const getTopItems = read<{ SteamId: string; TopsCount: number; Is24Hours: boolean }, TopItem[]>(
  'GET OpenBox/BoxHisToryTops',
);

/** A kind of case. */
export interface CaseName {
  Image: string;
  Name: string;
}
export const getCaseNames = read<{ PageIndex: number; PageSize: number }, Page<CaseName>>('GET OpenBox/BoxsList');

export interface CaseOwnerInfo {
  SteamId: string;
  SellerHead: string;
  SellerUserName: string;
  OpenCount: number;
  GoldenCount: number;
  /** The share of special items as a fraction: 0.05 means 5 %. */
  GoldenRate: number;
}
export const getCaseOwner = read<{ SteamId: string }, CaseOwnerInfo>('GET OpenBox/BoxOwnerDetail', {
  zeros: ['OpenCount', 'GoldenCount', 'GoldenRate'],
});

/** An empty `HashName` returns all kinds of cases. */
export const getOpenRecords = read<
  { SteamId: string; HashName: string; PageIndex: number; PageSize: number },
  Page<CaseOpenStat>
>('GET OpenBox/BoxsOpenedList');

/** The data for the opening animation. */
export interface OpeningAnimation {
  BoxImg: string;
  BoxName: string;
  /** The number of cases in the order. */
  TotalCount: number;
  ResultCount: number;
  Results: BoxResultItem[] | null;
  /** The items that run past before the result. */
  ImgItems: Pick<OpenedItem, 'Rarity' | 'IsSpecial' | 'Img' | 'GoodsImg'>[] | null;
}

/** `Status`: 0 in the queue, 100 being opened, 200 some results are available, 900 all of them are. */
export interface BoxOpeningState {
  Status: number;
  NeedWaitUserCount?: number;
  NeedWaitBoxCount?: number;
  Animation?: OpeningAnimation | null;
}

/** `source`: 0 after the payment, 1 from the order's page. */
export const getOpeningState = read<{ OrderNum: string; source: 0 | 1; oldStatus?: number | string }, BoxOpeningState>(
  'GET OpenBox/CreateOrderAfterAnimation',
);

export const CaseRole = { buyer: 1, owner: 2 } as const;
export type CaseRole = (typeof CaseRole)[keyof typeof CaseRole];

interface BoxResultListQuery {
  GameId: string;
  RoleType: CaseRole;
  /** For the buyer: 1 pending, 2 retrieving, 3 protected, 4 completed. For the owner: 2 to deliver, 3 protected, 4 completed. */
  PageType: number;
  GoodsType?: GoodsTypeCondition[];
  Property?: PropertyCondition[];
  /** The buyer's lists use these names in lower case. */
  pageIndex?: number;
  pageSize?: number;
  PageIndex?: number;
  PageSize?: number;
}
export const getOpenedItems = read<BoxResultListQuery, Page<BoxResultItem>>('POST OpenBox/MyResultList');

/** The Steam user that a trade link belongs to. */
interface TradeLinkOwner {
  Img: string;
  NickName: string;
  JoinTime: string;
}
export const checkTradeLink = read<{ TradeLink: string }, TradeLinkOwner>('POST OpenBox/TradeLinkAnalysis');

/** `Type`: 1 to one of the user's accounts, 2 to a trade link. */
export const retrieveItems = changeOnce<{ IDs: string[]; Type: 1 | 2; Address?: string }, unknown>(
  'POST OpenBox/BoxResultRetrieve',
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
  /** The number of cases that have been opened. */
  ResultCount?: number;
  TotalMoney: number;
  /** The remaining seconds for the payment. */
  RemainingTime?: number;
  /** The reason for the cancellation. */
  CurrentReasons?: string;
  PayType?: string | 0;
  SellerSteamNickName: string;
  SellerSteamPicture: string;
  BuyerSteamNickName: string;
  BuyerSteamPicture: string;
  NeedWaitUserCount?: number;
  NeedWaitBoxCount?: number;
  Results?: BoxResultItem[] | null;
  /** When the response arrived. Added by `timed`. */
  answeredAt?: number;
}

/** `OrderType`: 0 all, 1 unpaid, 2 being opened, 3 completed, 4 cancelled. */
export const getCaseOrders = read<
  { RoleType: CaseRole; OrderType: number; PageIndex: number; PageSize: number },
  Page<BoxOrderRecord>
>('POST OpenBox/MyOrderList', { zeros: ['GoodsType'] });

export const getCaseOrder = read<{ OrderNum: string }, BoxOrderRecord>('GET OpenBox/MyOrderDetail', {
  failsIf: 'empty',
  zeros: ['GoodsType'],
});

/** The user's status as an owner of cases. */
export interface BoxMasterInfo {
  /** 100: owner. -100: owner with a too small deposit, whose sets are hidden. Other values: no owner. */
  Status?: number;
  /** 1: the deposit has been paid. */
  PayStatus?: number;
  /** Whether the platform has blocked the owner. */
  Disable?: boolean;
  SumIncome?: number;
  TodayIncome?: number;
  /** The number of sets on sale. */
  SellCount?: number;
}
export const getBoxMaster = read<Nothing, BoxMasterInfo>('GET OpenBox/GetBoxMasterInfo');
export const applyAsBoxMaster = change<EmptyBody, boolean>('POST OpenBox/BoxMasterApply', { failsIf: 'empty' });

/** A missing `BondRemaining` means 0. */
export const getBoxBond = read<Nothing, { BondRemaining?: number }>('GET OpenBox/GetUserOpenBoxBondRemaining', {
  failsIf: 'empty',
});

/** A payment into or out of the deposit. */
export interface BoxBondRecord {
  Type: string;
  /** 1: paid in; otherwise taken out. */
  MoneyType: number;
  Amount: number | string;
  CreateTime: string;
}
export const getBoxBondRecords = read<{ PageIndex: number; PageSize: number }, Page<BoxBondRecord>>(
  'POST OpenBox/GetUserOpenBoxBondRecord',
);

/** `ErrorType`, if `Flag` isn't true: 1 the deposit is too small, 2 there are open sets or deliveries. */
export interface BondTransferResult {
  Flag: boolean;
  ErrorType?: number;
}
/** Transfers the whole deposit to the wallet. */
export const withdrawBoxBond = changeOnce<EmptyBody, BondTransferResult>('POST OpenBox/TransferBalance', {
  failsIf: 'empty',
  identifiedBy: [],
});

/** Cases of one kind in the owner's lists: a set on sale, or cases in the inventory. */
export interface OwnerCaseSet {
  /** The id of the set. Only for sets on sale. */
  GoodsNum?: string;
  BoxHashName: string;
  BoxName: string;
  Img: string;
  UnitPrice?: number;
  /** The number of cases in the set that haven't been sold. */
  RemainingCount?: number;
  /** The number of cases of this kind that can still be put on sale. */
  StockCount?: number;
  /** The market price of one case. */
  RefSellPrice?: number;
  /** Whether buyers can see the set. */
  Visible?: boolean;
}
type OwnCases = { SteamId: string; PageIndex: number; PageSize: number };
export const getSetsOnSale = read<OwnCases, Page<OwnerCaseSet>>('POST OpenBox/QuerySellingBoxList');
export const getCasesInStock = read<OwnCases, Page<OwnerCaseSet>>('POST OpenBox/QueryWaitSellingBoxList');
/** Takes the sets with these ids off sale. */
export const delistSets = change<string[], boolean>('POST OpenBox/DeletingBoxGoods', { failsIf: 'empty' });

export const getPublishable = read<
  { SteamId: string; BoxHashName: string },
  { CanPublishCount?: number | null; RefSellPrice?: number | null }
>('POST OpenBox/UpdateCanPublishCount');

export interface CasePublishing {
  SteamId: string;
  PublishBoxGoodsItems: { BoxHashName: string; UnitPrice: number; OpenBaseCount: number; PublishCount: number }[];
  PublishBoxGoodsAppendItems: { GoodsNum: string; AppendCount: number }[];
  /** 0 for new sets, 1 to add cases to sets on sale. Misspelt by the server. */
  BoxPublsihType: 0 | 1;
}
export const publishCases = changeOnce<CasePublishing, unknown>('POST OpenBox/PublishBoxGoods');

/** The items of one trade offer, which a buyer has retrieved together. */
export interface DeliveryInvoice {
  InvoiceId: string;
  /** The id of the row. Requests need `InvoiceId` instead. */
  ID?: string;
  /** The remaining seconds to send the items. */
  RemainingTime?: number;
  Results?: BoxResultItem[] | null;
  BuyerSteamPicture: string;
  BuyerSteamNickName: string;
  BuyerSteamJoinTime: string;
  /** When the response arrived. Added by `timed`. */
  answeredAt?: number;
}
export const getInvoices = read<{ GameId: string; PageIndex: number; PageSize: number }, Page<DeliveryInvoice>>(
  'POST OpenBox/InvoiceList',
);
/** Has the server load the buyer's Steam profile again. */
export const rereadBuyer = change<{ InvoiceId: string }, unknown>('GET OpenBox/RefreshOrderSteamUser');
