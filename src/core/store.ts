import type { Id } from '@/core/helpers/sameId';
import { useSyncExternalStore } from 'react';
import { storage } from '@/platform/storage';
import type { TradeUpMaterial } from '@/core/api/formulas';
import type { ChatAvatar, ChatVisitInfo } from '@/core/api/chat';
import type { GoodsColorConfig, GoodsPropertyGroup, GoodsTypeGroup, HotSkinGroup } from '@/core/api/filters';
import type { GameInfo } from '@/core/api/games';
import type { SKUInfo } from '@/core/api/market';
import type { ScrollNotice } from '@/core/api/notices';
import type { SteamAccount, SteamAccountGroup, SteamGuardEntry } from '@/core/api/steam';
import type { Language } from '@/core/i18n/texts';
import type { LoginResult, UserFundInfo, UserInfo } from '@/core/api/user';
import type { PlaceHistoryKey } from '@/core/searchHistory';
import type { HomeMenuEntry } from '@/core/api/homeMenu';

/**
 * Everything that is stored between runs of the app. A new value needs a line here, and nothing else.
 * Sign-out removes every key whose text contains "Token".
 */
export interface StoredValues {
  // the login
  TokenKey: string;
  RefreshTokenKey: string;
  SwitchAccountlistKey: Record<string, LoginResult>;
  USERINFO: UserInfo;
  ISFRISTIN: boolean;
  FUNdINFO: UserFundInfo;
  // games and Steam accounts
  SELECTGAME: GameInfo;
  GameDatas: GameInfo[];
  STEAMINFO: SteamAccount;
  STEAMINFOLIST: SteamAccount[];
  RECEIVEGOODSSTEAMINFO: SteamAccount;
  MYFRIENDSTEAMINFO: SteamAccount;
  ASKBUYSTEAMINFO: SteamAccount;
  STEAMINFOWeaponBox: SteamAccount;
  STEAMINFOBOXMINE: SteamAccount;
  STEAMINFOFORMULA: SteamAccount;
  STEAMINFOGROUP: SteamAccountGroup[];
  STEAMGROUP: string[];
  /** Secrets: change them with `screens/steam/relay/guardEntries.ts` only. */
  STEAMTOKEN: SteamGuardEntry[];
  NextRefreshStockTime: string;
  // consent, language, theme, device
  AGREEMENTPOLICYEDITINGTIME: 'true';
  LanguageAutoKey: boolean;
  UserSelectThemeKey: '' | 'light' | 'dark';
  SystemThemeKey: 'light' | 'dark';
  DeviceIDKey: string;
  ClientIdKey: string;
  DiffTIME: number;
  APPLY_NOTICE_DATE: number;
  App_desc_key: string;
  UserFirstOpenAppTimeKey: string;
  CodePushDownloadedKey: boolean;
  CodePushDownloaingKey: boolean;
  UmengPush: string;
  penalty_visible: boolean;
  AllModalHidenKey: boolean;
  // sharing
  ShareOpenRecords: ShareOpenRecord[];
  ShareUrlKey: string;
  /** Share codes that were made for the user: see `keepOwnCode`. */
  UserShareCodeKey: string;
  /** A link from outside that hasn't opened yet. */
  WaitingLinkKey: string;
  // what the goods filter offers
  GoodsPropertyDataKey: GoodsPropertyGroup[];
  Gota2GoodsPropertyDataKey: GoodsPropertyGroup[];
  GoodsTypeDataKey: GoodsTypeGroup[];
  Gota2GoodsTypeDataKey: GoodsTypeGroup[];
  GoodsColorDataKey: GoodsColorConfig;
  GoodsHotSkinsDataKey: HotSkinGroup[];
  /** The language of their names. */
  GoodsDataLanguage: Language;
  // choices and "don't show again" marks of single screens
  /** Read and written by `trade/formulas/inProgress`. */
  MyFormulaDatas: TradeUpMaterial[];
  SKUListMode: 'listing' | 'grid';
  ShelfRightPreviewFirstRowKey: boolean;
  SteamAccountRightPreviewFirstRowKey: boolean;
  HomeLastSelectIndexKey: number;
  SellLastSelectIndexKey: number;
  SellShowMergeKey: boolean;
  RentOutShowMergeKey: boolean;
  StockStickersTips: string;
  CREATEFURNACETIP: string;
  SENDFORMULATIP: string;
  HasWearCheckTip: 'true';
  FurnaceDepositPayFailTip: 'true';
  FurnaceDepositPaySuccessTip: 'true';
  FurnaceAddMaterialTip: 'true';
  ISCANINTOLOGOUT: boolean;
  UserSelectQRCodeTypeKey: string;
  RobotChatParamsKey: ChatVisitInfo;
  /** Who serves the chat: the JSON text of a `ChatAgentInfo`, as it came. */
  RobotChatInfoKey: string;
  RobotUserSendMessageKey: string;
  RobotAvatarKEY: ChatAvatar;
  SellStoreSearchHistory: string[];
  BoxSearch_HISTORY_KEY: { GoodsName: string }[];
  TradeUpSearchHistory: string[];
  FunaceHistory: string[];
  renAccounttHistory: string[];
  // what home showed last, by Steam's number of the game
  'HomeGoodsList-Buy': Record<string, SKUInfo[]>;
  'HomeGoodsList-Rent': Record<string, SKUInfo[]>;
  'HomeMenuList-Buy': Record<string, HomeMenuEntry[]>;
  'HomeMenuList-Rent': Record<string, HomeMenuEntry[]>;
  'HomeNoticeList-Buy': Record<string, ScrollNotice[]>;
  'HomeNoticeList-Rent': Record<string, ScrollNotice[]>;
  MyFavoriteLastPage: number;
  RentMarketFilterData: unknown[];
  SecondShipShowMergeKey: boolean;
  numColumns: number;
  SelectClaimType: number;
  SellBigImgView: boolean;
  includesPreSell: boolean;
  noMoreRemindersAutoSendOffer: boolean;
  referencePriceType: number;
  // what was searched for, by game and place: read with `core/searchHistory.ts`
  [searches: PlaceHistoryKey]: unknown;
  // one for each user, route or sister service
  [
    perUser: `${string}-${'gift' | 'presell' | 'rent' | 'hirePurchaseNoMoreRemind' | 'supportPreSupply' | 'dovuvovarazode'}`
  ]: boolean;
  /** Under the user's number: the terms of selling were accepted, and with "0CD" those of pre-sales. */
  [agreed: `${number}` | `${number}0CD`]: boolean;
  /** How far the application as an owner of cases is. */
  [caseOwnerStep: `BoxApplyStep${string}`]: number;
  [childToken: `${string}-Token`]: string;
  /** A payment until the server has said how it has ended. See `trade/payment/openPayments.ts`. */
  [payment: PaymentKey]: KeptPayment;
}

export type PaymentKey = `Payment-${string}`;
export const isPaymentKey = (key: string): key is PaymentKey => key.startsWith('Payment-');

export type StoredPage = readonly [name: string, params?: object];

/** How a payment stands. The cash desk, the pages and whoever has something paid use the same words. */
export type PaymentState =
  /** It may be paid: its request, the payment app or its money is under way. Nobody pays for the same thing meanwhile. */
  | 'pending'
  /** No money has come in its time, but it still may: whoever pays for the same thing is asked first. */
  | 'late'
  /** As far as anybody knows, nothing is paid: it can be paid at once. */
  | 'unpaid'
  | 'paid'
  /** No money will come: what was taken goes back. */
  | 'failed';

/** What is known of a payment. Other browser tabs and the next run read it, too. */
export interface KeptPayment {
  state: PaymentState;
  /** When it came into this state. */
  since: number;
  /** When a pending one is late. Missing while its request or the payment app is under way. */
  until?: number;
  user: string;
  /** Steam's number of the game in whose lists it can be looked up. */
  game?: string;
  /** What it pays for: orders, listings, or else what its form calls it. */
  subjects: readonly string[];
  /** The type of a payment that isn't for their price, such as a renewal. */
  extra?: number | undefined;
  /** The number that its state is queried by. Empty until the server has accepted it. */
  payOrderId: string;
  /** The listings that it buys. Until it has a number, their orders tell whether it is paid. */
  buys?: readonly Id[] | undefined;
  /** A query of its own confirms it. */
  confirmedBy?: 'furnace' | 'extension' | 'rental' | undefined;
  /** Where it can be looked up: a screen, by its title. */
  place: { title: string; page: StoredPage };
  /** The page of the order that it has made. */
  order?: StoredPage | undefined;
  /** It is paid by the word of the payment app alone: the money may still be on its way. */
  isUnconfirmed?: true;
  /** What it has ordered, if only a look at the user's orders has told. */
  orderIds?: string[];
  /** The orders that may wait for the buyer's Steam offer once it is paid. */
  offers?: PaidOrders | undefined;
}

/** Orders that were paid together. */
export interface PaidOrders {
  orderIds: string[];
  /** The trade type under which they wait for the Steam offer. */
  tradeType: number;
  isBatch: boolean;
  goodsImg?: string | undefined;
  /** Those whose Steam offer the seller sends. */
  sellerSends: string[];
}

/** A share code that has opened a listing, and is credited with its purchase. */
export interface ShareOpenRecord {
  PnCode: string;
  GoodsNum: Id;
  [field: string]: unknown;
}

export type StoredKey = keyof StoredValues;

const values = new Map<StoredKey, unknown>();
type Listener = (key: StoredKey, isElsewhere: boolean) => void;
const listeners = new Set<Listener>();

function changed(key: StoredKey, isElsewhere: boolean): void {
  for (const listener of [...listeners]) listener(key, isElsewhere);
}

storage.onOutsideChange((keys) => {
  for (const key of keys) values.delete(key as StoredKey);
  for (const key of keys) changed(key as StoredKey, true);
});

/** The app's persistent store. Reads and writes are synchronous; values are stored as JSON. */
export const stored = {
  get<Key extends StoredKey>(key: Key): StoredValues[Key] | undefined {
    if (!values.has(key)) {
      const text = storage.read(key);
      let value: unknown;
      try {
        value = text === undefined ? undefined : JSON.parse(text);
      } catch {
        value = undefined;
      }
      values.set(key, value);
    }
    return values.get(key) as StoredValues[Key] | undefined;
  },
  /** As it stands in the storage now: this browser tab hears a little later of what another one has written. */
  getLatest<Key extends StoredKey>(key: Key): StoredValues[Key] | undefined {
    values.delete(key);
    return stored.get(key);
  },
  set<Key extends StoredKey>(key: Key, value: StoredValues[Key]): void {
    stored.change({ [key]: value } as Partial<StoredValues>);
  },
  remove(...keys: StoredKey[]): void {
    stored.change(Object.fromEntries(keys.map((key) => [key, undefined])) as Partial<StoredValues>);
  },
  /** Changes several values in one step: listeners run after all are written. `undefined` removes a key. */
  change(news: { [Key in StoredKey]?: StoredValues[Key] | undefined }): void {
    const keys = Object.keys(news) as StoredKey[];
    storage.write(Object.fromEntries(keys.map((key) => [key, JSON.stringify(news[key])])));
    for (const key of keys) values.set(key, news[key]);
    for (const key of keys) changed(key, false);
  },
  has: (key: StoredKey): boolean => stored.get(key) !== undefined,
  keys: (): StoredKey[] => storage.keys() as StoredKey[],
  /** Runs the listener with the key of every change, and whether another browser tab has made it. Returns how to stop it. */
  listen(listener: Listener): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

/** Reads a stored value and re-renders when it changes. */
export function useStored<Key extends StoredKey>(key: Key): StoredValues[Key] | undefined {
  return useSyncExternalStore(
    stored.listen,
    () => stored.get(key),
    () => stored.get(key),
  );
}
