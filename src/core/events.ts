import { useEffect, useEffectEvent } from 'react';
import type { CarrierEvent } from '@/platform/onekeylogin/types';

/** What shows, changes or hides one of the bars over a tab bar. An empty record hides it. */
export interface SelectBarNotice {
  selectData?: readonly unknown[];
  selectDataNum?: number;
  selectNum?: number;
  totalNum?: number | string;
  type?: number | string;
  editing?: boolean;
  state?: string;
  data?: readonly { isSelct?: boolean; type?: string }[];
  selectType?: string;
  cancelText?: string;
  sureText?: string;
}

/** What a phone notice carries for the app. */
export interface RemoteNoticePayload {
  /** "1" trade, "2" account, "100" app link. */
  sysType: number | string;
  businessId?: number;
  ExtendInfo?: string;
}

/** What the keyword search answers its opener: the parameters that it was opened with, and the word. */
export interface HomeSearchResult {
  type?: 'buy' | 'rent';
  from?: string;
  /** Read it with `wordOf` of `trade/searchWord.ts`. */
  searchText: string;
}

/** What becomes of the Steam offers of a payment: the buyer's app sends them now, or the sellers will. */
export interface NeedSendOfferNotice {
  kind: 'needBuyerSend' | 'needSellerSend';
  /** The orders that were paid. */
  orderIds: string[];
  /** 1 to 3 a buy order, 4 a counter-offer, 5 a rent. */
  tradeKind: number;
  isBatch?: boolean;
  goodsImg?: string;
}

/** What a push says of a kind of orders; the numbers are those of the tabs' badges. */
export interface OfferPush {
  OfferCount?: number;
  UserType?: number;
  NotPayOrderNumber?: number;
  ShouHuoOrderNumber?: number;
  FaHuoOrderNumber?: number;
  ConfirmOrderNumber?: number;
}

/**
 * Every event that travels through the whole app, and what it carries (`void`: nothing).
 * Where nobody has needed the payload yet it is `unknown`: who raises or hears it first writes it down.
 */
export interface AppEvents {
  AlterGoodsPricesNoti: unknown;
  AskBuyListNoti: unknown;
  BargainMessageNoti: { NoReadCount: number };
  BountyDSDepositPayNotice: unknown;
  BountyFurnaceDepositPayNotice: unknown;
  BountyHallSearchNoti: unknown;
  BountyOrderSearchNoti: unknown;
  BountyPayReslutNoti: unknown;
  BoxBondSuccessNoti: unknown;
  BoxCabinetBottomChangeNoti: SelectBarNotice;
  BoxCabinetSelectNoti: unknown;
  BoxOrderPaySuccessNoti: unknown;
  BoxPayDepositSuccessNoti: unknown;
  BoxRefreshIntegrityInfo: unknown;
  BuyCaseSuccessNoti: unknown;
  BuyOfferChangeNoti: OfferPush | void;
  ChangePackagePriceSuccessNoti: unknown;
  ChangeRentTransPrice: unknown;
  CounterOfferAgreeNoti: unknown;
  CounterOfferCancelNoti: unknown;
  CounterOfferChangeNoti: OfferPush | void;
  CounterOfferRejectNoti: unknown;
  CounterOfferSendPriceNoti: unknown;
  CreateTeamSucces: unknown;
  DefaultRentOrderNoti: { orderId: string };
  DeletingBoxGoodsNotice: unknown;
  ExitTeamSucces: unknown;
  FurnaceChangePublicNotice: unknown;
  FurnaceCreateOrdersNew: unknown;
  FurnaceDepositPayNotice: unknown;
  FurnaceDepositeExtendsPayNotice: unknown;
  FurnaceIsConfirmNotice: unknown;
  FurnaceStockSupply: unknown;
  FurnaceWearDepositPayNotice: unknown;
  /** The number of a listing that became a favourite, or is none any more. */
  GoodsCollectionChangeNoti: string;
  GroupMessageNoti: { SPBNumber: number };
  GroupMessageReadNoti: { SPBNumber: number };
  LastCountRefreshNoti: unknown;
  LeaseOfferChangeNoti: OfferPush | void;
  LoginLockNoti: string;
  MergeGoodsSelectNoti: unknown;
  MyBountySearchNoti: unknown;
  OneClickDealNoti: unknown;
  OrderBuyDetailFromCrahDeskNoti: unknown;
  OrderBuyDetailNoti: unknown;
  OrderBuyListControllerNoti: void;
  OrderBuyListNoti: unknown;
  OrderBuyListSearchNoti: unknown;
  OrderCounterOfferDetailFromCrahDeskNoti: unknown;
  OrderCounterOfferDetailNoti: unknown;
  OrderCounterOfferListControllerNoti: unknown;
  OrderCounterOfferListNoti: unknown;
  OrderPayCanceled: unknown;
  OrderPayFailed: unknown;
  OrderPaySuccess: unknown;
  OrderRentAccountListControllerNoti: unknown;
  OrderRentAccountListNoti: unknown;
  OrderRentDetailFromCrahDeskNoti: unknown;
  OrderRentDetailNoti: unknown;
  OrderRentListControllerNoti: unknown;
  OrderRentListSearchNoti: unknown;
  OrderResellListtNoti: unknown;
  OrderStatisticsNoti: unknown;
  PackageSellSuccessNoti: unknown;
  PenaltyPagePayNoti: unknown;
  PenaltyPagePaySuccessBackNoti: void;
  ProductCancelBottomChangeNoti: unknown;
  /** A button of the replace-products bar: its number, or a record from the price buttons. */
  ProductClickBottomChangeNoti: number | { type: unknown; state: unknown };
  ProductSelectBottomChangeNoti: SelectBarNotice;
  PublishBoxGoodsSuccessNoti: unknown;
  PurchaseOfferChangeNoti: OfferPush | void;
  PurchaseStateMessageNoti: { IsOpen: boolean };
  PushMessageNoti: { SystemNumber?: number; TradeNumber?: number };
  RefreshBoxCabinetDataNotice: unknown;
  RefreshCustomServiceBadge: { total: number };
  RefreshFormulaSquare: unknown;
  RefreshInWantBuyNoti: unknown;
  RefreshInvationNumNoti: unknown;
  RefreshMyFormula: unknown;
  RefreshMyFormulaCollect: unknown;
  RefreshRentAccountDetailNoti: unknown;
  RefreshSteamInventoryNoti: unknown;
  RefreshTokenKeyIsFail: string;
  RentMoreBuyOutNoti: unknown;
  RentMorePayNoti: unknown;
  RentOfferChangeNoti: OfferPush | void;
  RentOutFitereChangeNoti: unknown;
  ResellSuccessNoti: unknown;
  SJAddMetNoti: unknown;
  SJInvitationNoti: unknown;
  SKUCollectionChangeNoti: unknown;
  SaveFormulaBackNoti: unknown;
  SearchBarTextChangeNoti: unknown;
  SecondSearchNoti: string;
  SellBackNoti: string;
  SellBottomCancelSelectNoti: unknown;
  SellBottomSelectAllNoti: unknown;
  SellBottomSellectEditPriceNoti: unknown;
  SellBottomSellectSellOutNoti: unknown;
  SellFitereChangeNoti: unknown;
  SellOfferChangeNoti: OfferPush | void;
  SellSearchNoti: string;
  SellSelectBottomChangeNoti: SelectBarNotice;
  SellShopOnlineStateChangeNoti: boolean;
  SellTabSelectNoti: unknown;
  SellWaitSearchNoti: string;
  SellerRentContainerNoti: unknown;
  SellerRentGoods: string;
  SendRemoteNoti: RemoteNoticePayload;
  SendWelfareSuccessNoti: unknown;
  SettingChangeNameNoti: unknown;
  ShelfRentTransPrice: unknown;
  ShelfSuccessNoti: unknown;
  ShopManageChangeNameNoti: unknown;
  /** A listing was taken off sale; its number, where it was a single one. */
  SoldOutSuccessNoti: string | void;
  SteamTokenContainerOneKeyNoti: unknown;
  SteamTokenListingNoti: unknown;
  SteamTokenNoti: unknown;
  StockBottomEventNoti: unknown;
  StockContainerBackNoti: string;
  StockSearchNoti: string;
  StockSelectBottomChangeNoti: SelectBarNotice;
  TabBarItemSelectNoti: number;
  TokenListingContainNoti: unknown;
  TokenListingListNoti: unknown;
  TokenListingNoti: SelectBarNotice;
  TokenPriceDealListNoti: unknown;
  TokenPriceNoti: SelectBarNotice;
  UerIconUploadSuccessNotice: unknown;
  UpRiseAndFallList: unknown;
  UpdateBasePriceOrMemo: unknown;
  UpdateSourePageDataNoti: unknown;
  UserChangePriceNoti: unknown;
  UserFirstAgreeNoti: void;
  UserInfoChanged: unknown;
  UserLoginSuccessNoti: string;
  VorletReconnectdeNoti: unknown;
  needSendOfferNoti: NeedSendOfferNotice;
  /** The buyer's offers of a payment have ended: its orders, and those whose offer went out. */
  offerResult: { orderIds: string[]; sent: string[] };
  dismissCashDesk: void;
  /** A recipient of gifts was saved. */
  EditSaveSuccess: void;
  /** Items were supplied to purchase requests; their deposit may still be on its way. */
  paySupplyDeposit: {
    SuccessCount?: number;
    PreSaleOrderIds?: string[];
    OrderIds?: string[];
    FailCount?: number;
    NeedSendOfferOrder?: string[];
  };
  RefreshQGList: void;
  /** The number of a listing that its open pages load anew. */
  BackToGoodsDetail: string;
  handleClipboard: void;
  // what became of listings, by their numbers: every list that shows one lets it go
  RemoveSellGoods: readonly string[];
  RemoveRentGoods: readonly string[];
  RemoveTransferGoods: readonly string[];
  /** A purchase request was supplied with so many items. */
  RemoveQGGoods: { id: string; count: number };
  /** How much is on sale, for rent or asked for has changed. */
  UpdateCount: void;
  /** The prices of listings were changed. */
  RefreshSKUSellList: void;
  /** What happens on the carrier's login page. */
  oneKeyLogin: CarrierEvent;
  /** Android: the app was started by a tapped notice. */
  pushEvent: { param: string };
  /** Android: the system asks for the Buy tab. */
  '11111': void;
  HomeScrollToTop: number;
  // what was searched for, for the list that asked
  HomeMarketSearchContent: HomeSearchResult;
  PackageSearchContent: HomeSearchResult;
  FreeDepositSearchContent: HomeSearchResult;
  PublishSearch: string;
  PurchasingSearch: string;
  PurchaseRecordsSearch: string;
  FormulaSquareSearch: string;
  MyFormulaSearch: string;
  MyClolltionFormulaSearch: string;
  AIFormulaSearch: string;
  ReplaceProductSearch: string;
  ReplaceProductSellSearch: string;
  ReplaceProductSellRecordSearch: string;
  LuckyReplaceStockSearch: string;
  LuckyReplaceMarketSearch: string;
  HomeRentMarketSearch: string;
  /** 1 all cloud replaces, 0 one's own. */
  AllReplaceListSearch: { type: 0 | 1; text: string };
  RentOutContainerSearch: string;
  HomeMarketScrollToTop: void;
  showFormulaFloatingView: boolean;
  expandFormulaFloatingView: void;
  PurchaseBottomSelectNotify: SelectBarNotice;
  SuspendingBottomSelectNotify: SelectBarNotice;
}

export type EventName = keyof AppEvents;
type Payload<Name extends EventName> = AppEvents[Name] extends void
  ? []
  : unknown extends AppEvents[Name]
    ? [payload?: unknown]
    : [payload: AppEvents[Name]];
type Listener<Name extends EventName> = (payload: AppEvents[Name]) => void;

const listeners = new Map<EventName, Set<Listener<never>>>();

export function emit<Name extends EventName>(name: Name, ...[payload]: Payload<Name>): void {
  for (const listener of [...(listeners.get(name) ?? [])]) (listener as (payload: unknown) => void)(payload);
}

export function listen<Name extends EventName>(name: Name, listener: Listener<Name>): () => void {
  const all = listeners.get(name) ?? new Set();
  listeners.set(name, all);
  all.add(listener as Listener<never>);
  return () => void all.delete(listener as Listener<never>);
}

/** Whether anyone listens: what must not be lost waits until someone does. */
export const isHeard = (name: EventName): boolean => (listeners.get(name)?.size ?? 0) > 0;

/** Hears an event for as long as the screen is there, covered or not. */
export function useEvent<Name extends EventName>(name: Name, listener: Listener<Name>): void {
  const latest = useEffectEvent(listener);
  useEffect(() => listen(name, (payload) => latest(payload)), [name]);
}
