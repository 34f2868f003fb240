import { change, changeOnce, read, type EmptyBody, type Nothing, type Page } from '@/core/contract';
import type { GoodsProperty, GoodsTypeCondition, PropertyCondition } from '@/core/api/market';

/** 0 weapon cases, 1 capsules. */
type CaseKind = 0 | 1;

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

/** What came out of a case. Its fields have two names, depending on the call: read them with `openedItem`. */
export interface OpenedItem {
  SPName?: string;
  GoodsName?: string;
  Img?: string;
  GoodsImg?: string;
  Wear?: number | null;
  WearValue?: number | null;
  /** 1 to 6 and 11 to 15. */
  Rarity?: number;
  IsSpecial?: boolean;
  Property?: GoodsProperty[] | null;
}

/** An item that the platform keeps for its buyer until it is retrieved. */
export interface BoxResultItem extends OpenedItem {
  ID: string;
  Status: number;
  /** Seconds left in this stage. */
  RemainingTime?: number;
  /** The Steam account that it goes to. */
  RetrieveSteamAvatar?: string;
  RetrieveSteamNickName?: string;
  /** When it came, on the phone's clock: `timed` adds it. */
  answeredAt?: number;
}

export const getCaseHall = read<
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
>('POST OpenBox/BoxsHall', { zeros: ['GoodsType'] });

export const getCaseDetail = read<{ GoodsNum: string }, CaseDetail>('GET OpenBox/BoxsGoodsDetail', {
  zeros: ['GoodsType'],
});

export interface TopItem extends OpenedItem {
  HashName?: string;
}
/** The best that an account has drawn. */
export const getTopItems = read<{ SteamId: string; TopsCount: number; Is24Hours: boolean }, TopItem[]>(
  'GET OpenBox/BoxHisToryTops',
);

/** Every kind of case that there is. */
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
  /** 0.05 is 5 %. */
  GoldenRate: number;
}
export const getCaseOwner = read<{ SteamId: string }, CaseOwnerInfo>('GET OpenBox/BoxOwnerDetail', {
  zeros: ['OpenCount', 'GoldenCount', 'GoldenRate'],
});

/** `HashName` "": all kinds of cases. */
export const getOpenRecords = read<
  { SteamId: string; HashName: string; PageIndex: number; PageSize: number },
  Page<CaseOpenStat>
>('GET OpenBox/BoxsOpenedList');

/** What the reel shows. */
export interface OpeningAnimation {
  BoxImg: string;
  BoxName: string;
  /** Cases in the order. */
  TotalCount: number;
  ResultCount: number;
  Results: BoxResultItem[] | null;
  /** What passes by before a result. */
  ImgItems: Pick<OpenedItem, 'Rarity' | 'IsSpecial' | 'Img' | 'GoodsImg'>[] | null;
}

/** `Status`: 0 in the queue, 100 being opened, 200 the first results are there, 900 all of them. */
export interface BoxOpeningState {
  Status: number;
  NeedWaitUserCount?: number;
  NeedWaitBoxCount?: number;
  Animation?: OpeningAnimation | null;
}

/** `source`: 0 right after the payment, 1 from an order's page. */
export const getOpeningState = read<{ OrderNum: string; source: 0 | 1; oldStatus?: number | string }, BoxOpeningState>(
  'GET OpenBox/CreateOrderAfterAnimation',
);

export const CaseRole = { buyer: 1, owner: 2 } as const;
export type CaseRole = (typeof CaseRole)[keyof typeof CaseRole];

interface BoxResultListQuery {
  GameId: string;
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
export const getOpenedItems = read<BoxResultListQuery, Page<BoxResultItem>>('POST OpenBox/MyResultList');

/** The Steam user behind a trade link. */
interface TradeLinkOwner {
  Img: string;
  NickName: string;
  JoinTime: string;
}
export const checkTradeLink = read<{ TradeLink: string }, TradeLinkOwner>('POST OpenBox/TradeLinkAnalysis');

/** `Type` 1: to one of the user's accounts, 2: to a trade link. */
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
  /** Cases opened so far. */
  ResultCount?: number;
  TotalMoney: number;
  /** Seconds left to pay. */
  RemainingTime?: number;
  /** Why it was cancelled. */
  CurrentReasons?: string;
  PayType?: string | 0;
  SellerSteamNickName: string;
  SellerSteamPicture: string;
  BuyerSteamNickName: string;
  BuyerSteamPicture: string;
  NeedWaitUserCount?: number;
  NeedWaitBoxCount?: number;
  Results?: BoxResultItem[] | null;
  /** When it came, on the phone's clock: `timed` adds it. */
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

/** How a user stands as an owner of cases. */
export interface BoxMasterInfo {
  /** 100 an owner, -100 an owner whose deposit is short, so that the sets are hidden; anything else: none. */
  Status?: number;
  /** 1: the deposit is paid. */
  PayStatus?: number;
  /** The platform has closed the owner's business. */
  Disable?: boolean;
  SumIncome?: number;
  TodayIncome?: number;
  /** Sets on sale. */
  SellCount?: number;
}
export const getBoxMaster = read<Nothing, BoxMasterInfo>('GET OpenBox/GetBoxMasterInfo');
export const applyAsBoxMaster = change<EmptyBody, boolean>('POST OpenBox/BoxMasterApply', { failsIf: 'empty' });

/** Nothing is left where `BondRemaining` is missing. */
export const getBoxBond = read<Nothing, { BondRemaining?: number }>('GET OpenBox/GetUserOpenBoxBondRemaining', {
  failsIf: 'empty',
});

/** A movement of the deposit. */
export interface BoxBondRecord {
  Type: string;
  /** 1 paid in; anything else was taken out. */
  MoneyType: number;
  Amount: number | string;
  CreateTime: string;
}
export const getBoxBondRecords = read<{ PageIndex: number; PageSize: number }, Page<BoxBondRecord>>(
  'POST OpenBox/GetUserOpenBoxBondRecord',
);

/** `ErrorType`, where `Flag` isn't true: 1 the deposit is too small, 2 sets or deliveries are still open. */
export interface BondTransferResult {
  Flag: boolean;
  ErrorType?: number;
}
/** Moves the whole deposit to the wallet. */
export const withdrawBoxBond = changeOnce<EmptyBody, BondTransferResult>('POST OpenBox/TransferBalance', {
  failsIf: 'empty',
  identifiedBy: [],
});

/** Cases of one kind, as their owner manages them: a set on sale, or what an inventory holds. */
export interface OwnerCaseSet {
  /** Of a set on sale. */
  GoodsNum?: string;
  BoxHashName: string;
  BoxName: string;
  Img: string;
  UnitPrice?: number;
  /** Cases of the set that are still on sale. */
  RemainingCount?: number;
  /** Cases of this kind that can still be put on sale. */
  StockCount?: number;
  /** What one case costs on the market. */
  RefSellPrice?: number;
  /** Buyers see it. */
  Visible?: boolean;
}
type OwnCases = { SteamId: string; PageIndex: number; PageSize: number };
export const getSetsOnSale = read<OwnCases, Page<OwnerCaseSet>>('POST OpenBox/QuerySellingBoxList');
export const getCasesInStock = read<OwnCases, Page<OwnerCaseSet>>('POST OpenBox/QueryWaitSellingBoxList');
/** Takes the sets with these numbers off sale. */
export const delistSets = change<string[], boolean>('POST OpenBox/DeletingBoxGoods', { failsIf: 'empty' });

export const getPublishable = read<
  { SteamId: string; BoxHashName: string },
  { CanPublishCount?: number | null; RefSellPrice?: number | null }
>('POST OpenBox/UpdateCanPublishCount');

export interface CasePublishing {
  SteamId: string;
  PublishBoxGoodsItems: { BoxHashName: string; UnitPrice: number; OpenBaseCount: number; PublishCount: number }[];
  PublishBoxGoodsAppendItems: { GoodsNum: string; AppendCount: number }[];
  /** 0 new sets, 1 more cases for sets on sale. The server spells it like this. */
  BoxPublsihType: 0 | 1;
}
export const publishCases = changeOnce<CasePublishing, unknown>('POST OpenBox/PublishBoxGoods');

/** Items that one buyer has retrieved together: one trade offer. */
export interface DeliveryInvoice {
  InvoiceId: string;
  /** The record's own id; `InvoiceId` is what requests name. */
  ID?: string;
  /** Seconds left to send them. */
  RemainingTime?: number;
  Results?: BoxResultItem[] | null;
  BuyerSteamPicture: string;
  BuyerSteamNickName: string;
  BuyerSteamJoinTime: string;
  /** When it came, on the phone's clock: `timed` adds it. */
  answeredAt?: number;
}
export const getInvoices = read<{ GameId: string; PageIndex: number; PageSize: number }, Page<DeliveryInvoice>>(
  'POST OpenBox/InvoiceList',
);
/** Reads the buyer's Steam profile again. */
export const rereadBuyer = change<{ InvoiceId: string }, unknown>('GET OpenBox/RefreshOrderSteamUser');
