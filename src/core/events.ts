import { useEffect, useEffectEvent } from 'react';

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

/** Which orders of a payment wait for an offer that the buyer sends. */
export interface NeedSendOfferNotice {
  type?: string;
  [field: string]: unknown;
}

/**
 * Every event that travels through the whole app, and what it carries (`void`: nothing).
 * Where nobody has needed the payload yet it is `unknown`: who raises or hears it first writes it down.
 */
export interface AppEvents {
  AlterGoodsPricesNoti: unknown;
  AskBuyListNoti: unknown;
  BargainMessageNoti: unknown;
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
  BuyOfferChangeNoti: unknown;
  ChangePackagePriceSuccessNoti: unknown;
  ChangeRentTransPrice: unknown;
  CounterOfferAgreeNoti: unknown;
  CounterOfferCancelNoti: unknown;
  CounterOfferChangeNoti: unknown;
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
  GoodsCollectionChangeNoti: unknown;
  GroupMessageNoti: unknown;
  GroupMessageReadNoti: unknown;
  LastCountRefreshNoti: unknown;
  LeaseOfferChangeNoti: unknown;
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
  PurchaseOfferChangeNoti: unknown;
  PurchaseStateMessageNoti: unknown;
  PushMessageNoti: unknown;
  RefreshBoxCabinetDataNotice: unknown;
  RefreshCustomServiceBadge: unknown;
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
  RentOfferChangeNoti: unknown;
  RentOutFitereChangeNoti: unknown;
  ResellSuccessNoti: unknown;
  SJAddMetNoti: unknown;
  SJInvitationNoti: unknown;
  SKUCollectionChangeNoti: unknown;
  SaveFormulaBackNoti: unknown;
  SearchBarTextChangeNoti: unknown;
  SecondSearchNoti: unknown;
  SellBackNoti: string;
  SellBottomCancelSelectNoti: unknown;
  SellBottomSelectAllNoti: unknown;
  SellBottomSellectEditPriceNoti: unknown;
  SellBottomSellectSellOutNoti: unknown;
  SellFitereChangeNoti: unknown;
  SellOfferChangeNoti: unknown;
  SellSearchNoti: unknown;
  SellSelectBottomChangeNoti: SelectBarNotice;
  SellShopOnlineStateChangeNoti: unknown;
  SellTabSelectNoti: unknown;
  SellWaitSearchNoti: unknown;
  SellerRentContainerNoti: unknown;
  SellerRentGoods: unknown;
  SendRemoteNoti: RemoteNoticePayload;
  SendWelfareSuccessNoti: unknown;
  SettingChangeNameNoti: unknown;
  ShelfRentTransPrice: unknown;
  ShelfSuccessNoti: unknown;
  ShopManageChangeNameNoti: unknown;
  SoldOutSuccessNoti: unknown;
  SteamTokenContainerOneKeyNoti: unknown;
  SteamTokenListingNoti: unknown;
  SteamTokenNoti: unknown;
  StockBottomEventNoti: unknown;
  StockContainerBackNoti: string;
  StockSearchNoti: unknown;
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
  dismissCashDesk: unknown;
  penaltyChange: unknown;
  handleClipboard: void;
  oneKeyLogin: unknown;
  /** Android: the app was started by a tapped notice. */
  pushEvent: { param: string };
  /** Android: the system asks for the Buy tab. */
  '11111': void;
  HomeScrollToTop: number;
  HomeMarketScrollToTop: void;
  showFormulaFloatingView: boolean;
  expandFormulaFloatingView: void;
  PurchaseBottomSelectNotify: SelectBarNotice;
  SuspendingBottomSelectNotify: SelectBarNotice;
}

export type EventName = keyof AppEvents;
type Payload<Name extends EventName> = AppEvents[Name] extends void ? [] : unknown extends AppEvents[Name] ? [payload?: unknown] : [payload: AppEvents[Name]];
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
