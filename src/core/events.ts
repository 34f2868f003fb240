import type { Id } from '@/core/helpers/sameId';
import { useEffect, useEffectEvent } from 'react';
import type { PurchaseRequestRecord } from '@/core/api/purchases';
import type { ShelfPreference } from '@/core/api/shelving';
import type { CarrierEvent } from '@/platform/onekeylogin/types';

/** Shows, changes or hides one of the bars over a tab bar. An empty record hides it. */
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

/** The payload of a push notification. */
export interface RemoteNoticePayload {
  /** "1" trade, "2" account, "100" app link. */
  sysType: number | string;
  businessId?: number;
  ExtendInfo?: string;
}

/** Who sends the Steam offers of a payment: the buyer's app now, or the sellers later. */
export interface NeedSendOfferNotice {
  kind: 'needBuyerSend' | 'needSellerSend';
  /** The orders that were paid. */
  orderIds: readonly string[];
  /** 1 to 3 a buy order, 4 a counter-offer, 5 a rent. */
  tradeKind: number;
  isBatch?: boolean;
  goodsImg?: string;
  /** The user who has paid: no other one sees it. */
  payer: string | undefined;
}

/** What the bar of the inventory asks for: 1 select all, 2 clear, 3 private sale, 4 list for sale or rent, 5 sell as a package. */
export type StockCommand = '1' | '2' | '3' | '4' | '5';

/** What the bars of the Steam Guard tabs ask for: select all, clear, reject the selected ones, accept them. */
export type TokenCommand = 'sale_select_all' | 'sale_cancel_select' | 'cancel' | 'put_on_shelves';

/** An own item has a new remark and, unless only that was saved, a new cost price. */
export interface BasePriceMemoNotice {
  AssetId: string;
  Memo: string;
  BasePrice: string;
  IsOnlyUpdateMemo: boolean;
}

/** The kinds of messages: 1 trade, 2 system, 3 the news of the user's team. */
export type MessageKind = '1' | '2' | '3';

/**
 * The app-wide events and their payloads (`void`: none). Nothing has to listen in order to load again after a change: see `net/reload.ts`.
 */
export interface AppEvents {
  // pushes, where their content is the news: `shell/push/dispatch.ts`
  GroupMessageNoti: { SPBNumber: number };
  GroupMessageReadNoti: { SPBNumber: number };
  /** Without a number: it has to be asked for. */
  BargainMessageNoti: { NoReadCount: number } | void;
  PurchaseStateMessageNoti: { IsOpen: boolean };
  /** The unread messages of customer service. */
  RefreshCustomServiceBadge: { total: number };
  /** All messages of this kind have been read. */
  readList: MessageKind;

  // payments, and the orders that they are for
  needSendOfferNoti: NeedSendOfferNotice;
  /** The buyer's offers of a payment have ended, by the notice that said that they are being sent. Those of these orders didn't go out. */
  offerResult: { notice: NeedSendOfferNotice; unsent: readonly string[] };
  dismissCashDesk: void;
  /** A purchase request that was about to be supplied has ended, or has another price: its id. */
  SupplyRefused: string;
  /** A recipient of gifts was saved. */
  EditSaveSuccess: void;
  PenaltyPagePaySuccessBackNoti: void;

  // listings and purchase requests
  /** Listings that are gone, by their numbers: every list removes them. */
  RemoveSellGoods: readonly Id[];
  RemoveRentGoods: readonly Id[];
  RemoveTransferGoods: readonly Id[];
  /** The prices of listings were changed. */
  RefreshSKUSellList: void;
  /** Items were put up for rent, or their rents were changed. */
  RefreshSKURentList: void;
  /** The new prices, if they are known: `changesOf` reads them. */
  AlterGoodsPricesNoti: object | string | void;
  /** A listing was taken off sale; its number, where it was a single one. */
  SoldOutSuccessNoti: Id | void;
  ShelfRentTransPrice: void;
  ChangeRentTransPrice: void;
  ResellSuccessNoti: Id | { refresh: false } | void;
  /** How the user lists items from now on. */
  PreferenceSetting: ShelfPreference;
  /** A purchase request was published. */
  PublishAskBuy: void;
  /** An own purchase request has new terms. */
  EditAskBuy: Partial<PurchaseRequestRecord> & Pick<PurchaseRequestRecord, 'Id'>;
  /** A purchase request was supplied with so many items. */
  RemoveQGGoods: { id: string; count: number };
  /** Messages of a bargain were read. */
  refreshBargainPriceList: void;
  UpdateBasePriceOrMemo: BasePriceMemoNotice;

  // trade-ups, furnaces and weapon cases
  /** A product went into a lucky furnace: the grade of what will come out, 2 to 6. */
  AddLuckSuccess: number | string;

  // the bars over the tab bar: what is selected, and what their buttons ask for
  /** See `endSelection` in `trade/selection`. */
  SelectionEnded: readonly string[];
  StockSelectBottomChangeNoti: SelectBarNotice;
  StockBottomEventNoti: StockCommand;
  StockContainerBackNoti: string;
  SellSelectBottomChangeNoti: SelectBarNotice;
  /** The buttons of the Sell tab's bar. The payload is the code of the list that is meant. */
  SellBottomSelectAllNoti: number | string;
  SellBottomCancelSelectNoti: number | string;
  SellBottomSellectEditPriceNoti: number | string;
  SellBottomSellectSellOutNoti: number | string;
  SellBackNoti: string;
  ProductSelectBottomChangeNoti: SelectBarNotice;
  /** A button of the replace-products bar: its number, or a record from the price buttons. */
  ProductClickBottomChangeNoti: number | { type: number; state: string };
  ProductCancelBottomChangeNoti: string;
  BoxCabinetBottomChangeNoti: SelectBarNotice;
  /** The bar's buttons: "0" select all, "1" clear, "2" retrieve. */
  BoxCabinetSelectNoti: '0' | '1' | '2';
  TokenListingNoti: SelectBarNotice;
  TokenListingListNoti: TokenCommand;
  TokenPriceNoti: SelectBarNotice;
  TokenPriceDealListNoti: TokenCommand;
  PurchaseBottomSelectNotify: SelectBarNotice;
  PurchaseBottomSelectAllNotify: void;
  PurchaseBottomSelectStop: void;
  PurchaseBottomSelectSuspend: void;
  SuspendingBottomSelectNotify: SelectBarNotice;
  SuspendingBottomSelectAllNotify: void;
  SuspendingBottomSelectStop: void;
  SuspendingBottomSelectOpen: void;
  SuspendingBottomSelectEditCount: void;
  SuspendingBottomSelectGoCharge: void;

  // the app: its login, its tabs, links and notices
  UserFirstAgreeNoti: void;
  UserLoginSuccessNoti: string;
  /** The server has refused to renew the login. The shell opens the login screen. */
  RefreshTokenKeyIsFail: string;
  LoginLockNoti: string;
  /** What happens on the carrier's login page. */
  oneKeyLogin: CarrierEvent;
  DefaultRentOrderNoti: { orderId: string };
  TabBarItemSelectNoti: number;
  HomeScrollToTop: number;
  HomeMarketScrollToTop: void;
  /** The settings show the user's picture large. */
  checkBigImg: void;
  /** The user has another picture. */
  UerIconUploadSuccessNotice: void;
  /** The app may have a new code on the clipboard. */
  handleClipboard: void;
  /** A submitted text with a share code or team code. It is handled like one on the clipboard, which iOS and browsers often don't let us read. */
  handlePastedCode: string;
  SendRemoteNoti: RemoteNoticePayload;
  /** Android: the app was started by a tapped notice. */
  pushEvent: { param: string };
  /** Android: the system asks for the Buy tab. */
  '11111': void;
}

export type EventName = keyof AppEvents;
type Payload<Name extends EventName> = AppEvents[Name] extends void ? [] : [payload: AppEvents[Name]];
export type Listener<Name extends EventName> = (payload: AppEvents[Name]) => void;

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

/** Whether an event has listeners. Without any, an event that must not be lost has to wait. */
export const isHeard = (name: EventName): boolean => (listeners.get(name)?.size ?? 0) > 0;

/** Handles an event while the component is mounted, covered or not. */
export function useEvent<Name extends EventName>(name: Name, listener: Listener<Name>): void {
  const latest = useEffectEvent(listener);
  useEffect(() => listen(name, (payload) => latest(payload)), [name]);
}
