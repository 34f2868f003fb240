import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type { GoodsProperty, PropertyCondition } from '@/core/api/market';
import type { Numeric } from '@/trade/furnace/products/records';

/** Lucky furnaces: ten materials of one grade, from several users, one of whom gets what comes out. Money in yuan. */

/** What it is doing, for the user who asks. */
export enum LuckyState {
  pooling = 1,
  tradingUp = 2,
  /** The result is there, and this user hasn't opened it yet. */
  toOpen = 3,
  won = 4,
  lost = 5,
}

export enum AddState {
  adding = 1,
  added = 2,
}

/** What every list shows of a material. Its grade is 1 to 5. */
export interface LuckyMaterialInfo {
  Rarity: number;
  GoodsImg: string;
  AddUserHead: string;
  BoxName: string;
}

/** A slot that is taken. */
export interface LuckyFurnaceSlot extends LuckyMaterialInfo {
  MatId: string;
  /** The order of a bought material. */
  OrderId: string;
  AddState: AddState;
  /** The user has added it. */
  IsUserAdd: boolean;
  /** 1 from the inventory, 2 bought. */
  AddSource: number;
  /** From then on the order of a bought material can be cancelled, if its seller hasn't delivered. */
  CancelOrderSeconds: number;
}

/** What came out. Its grade is 2 to 6. */
export interface LuckyOutcome {
  Rarity: number;
  Property: GoodsProperty[] | null;
  GoodImg: string;
  RefPrice: number;
  LuckyUserHead: string;
  LuckyUsrName: string;
}

export interface LuckyFurnaceRecord {
  Id: string;
  LuckyNum: string;
  /** Of the materials, 1 to 5. */
  Rarity: number;
  Exterior: string;
  Quality: string;
  LuckyState: LuckyState;
  ReplaceTime: string;
  IsUserJoin: boolean;
  /** In the first row: a furnace can be opened. */
  IsShowCreate: boolean;
  /** The Steam account that the materials go to. */
  TAVRolinId: string;
  LuckyFurnaceItems: LuckyFurnaceSlot[] | null;
  RealResult: LuckyOutcome | null;
}

interface Paging {
  PageIndex: number;
  PageSize: number;
}

/** Whether the user may use the two highest grades; if not, why. */
export const getLuckySettings = read<Nothing, { IsCanHighLevel: boolean; Tips: string }>(
  'GET LuckyFurnace/GetLuckyUserSettingInfo',
);
export const getLuckyFurnaces = read<{ Rarity: number } & Paging, Page<LuckyFurnaceRecord>>(
  'GET LuckyFurnace/LuckyFurnaceList',
);
/** Those that the user has a material in. 0: any. */
export const getMyLuckyFurnaces = read<
  { Rarity: number; Exterior: number; State: number } & Paging,
  Page<LuckyFurnaceRecord>
>('GET LuckyFurnace/MyLuckyFurnaceList', { reload: 'onFocus' });
export const takeBack = change<{ MatId: string }, unknown>('POST LuckyFurnace/UserCancelAdd');

/** Something that could go into a lucky furnace: an own item, or a listing. */
export interface LuckyMaterial {
  AssetId: string;
  StockId?: string;
  GoodsNum?: string;
  Icon: string;
  Propertys: GoodsProperty[] | null;
  Wear: number | null;
  GoodsName: string;
  /** It fits the chosen furnace; if not, why. */
  IsConform: boolean;
  NoConformTip: string;
  RefPrice: number | null;
  SellPrice?: number;
  UserHead?: string;
  UserName?: string;
  IsFirst?: boolean;
  IsAutoShipping?: boolean;
}

interface MaterialQuery extends Paging {
  GameId: string;
  /** Empty: a new one. */
  LuckyFurnaceId: string;
  Rarity: number;
  Property: PropertyCondition[];
  SearchValue: string;
  /** Whose inventory. */
  SteamId?: string;
}
export const findLuckyStock = read<MaterialQuery, Page<LuckyMaterial>>(
  'POST SteamUserProfile/QueryStockForLuckyFurnace',
);
export const findLuckyGoods = read<MaterialQuery, Page<LuckyMaterial>>('POST SteamGoods/SellGoodsForLuckyFurnace');

/** True: the furnace can't take it any more, and a new one would open. */
export const checkLuckyFurnace = read<{ LuckyId: string; GoodsId: string }, boolean>(
  'GET LuckyFurnace/PreCreateLuckyFurnace',
);

export enum PriceLimit {
  none = 0,
  /** Expensive: the user has to think about it for a moment. */
  warning = 1,
  ofDay = 2,
  ofItem = 3,
}
export const getPriceLimit = read<{ RefPrice: Numeric }, { LuckyFurnaceTipType: PriceLimit }>(
  'GET LuckyFurnace/GetLuckyAddMatLimitTipType',
  { failsIf: 'empty' },
);
/** Without a furnace, the item opens a new one. */
export const supplyLucky = changeOnce<{ LuckyFurnaceId: string; StockId: string }, unknown>(
  'POST LuckyFurnace/LuckyPurchaseSupply',
);

export interface ReelEntry {
  Rarity: number;
  GoodsImg: string;
}
/** The spelling of its fields is the server's. */
export interface WinningResult {
  SPName?: string;
  BoxName?: string;
  LuckyUerHead?: string;
  LuckyUserName?: string;
  GoodsImg?: string;
  Tips?: string;
  Wear?: number | null;
  RefPrice?: number | null;
}
export const getWinningResults = change<
  { LuckyId: string },
  { UserClickWinningResults: ReelEntry[] | null; UserClickWinningLuckyResult: WinningResult | null }
>('POST LuckyFurnace/UserClickWinningNewResults', { affects: [] });
/** The user has opened the result. */
export const claimResult = change<{ LuckyId: string }, unknown>('POST LuckyFurnace/UserClickWinning');

/** What the user has won. */
export interface LuckyProduct {
  Id: string;
  AssetId: string;
  GoodsImg: string;
  Property: GoodsProperty[] | null;
  Rarity: number;
  WearValue: number | null;
  /** 1 on its way to Steam, 2 there, 3 in another furnace. */
  State: number;
  CoolTime: string | null;
  SPName: string;
  RefPrice: number;
  /** It can go into another furnace. */
  IsCanCreate: boolean;
}
interface ProductOrder {
  State: number;
  SortType: number;
  SortValue: number;
}
export const getLuckyProducts = read<ProductOrder & Paging, Page<LuckyProduct>>('GET LuckyFurnace/MyLuckyResultsList');
export const getLuckyStatistics = read<ProductOrder, { ProductCount: number; TotalRrice: number }>(
  'GET LuckyFurnace/LuckyProductStatistics',
);

/** The furnace that a product can go into. */
export interface AnotherFurnace {
  LuckyId: string;
  RealId: string;
  LuckyNum: string;
  AddCount: number;
  LeftCount: number;
  Rarity: string;
  Exterior: string;
  /** Of what will come out. */
  RarityNew: number;
}
export const findAnotherFurnace = read<
  { LuckyRealId: string },
  { IsShowCreate: boolean; LuckyFurnaceInfo: AnotherFurnace | null } | null
>('GET LuckyFurnace/LuckyAnotherFurnace');
export const joinWithProduct = changeOnce<{ LuckyId: string; RealId: string }, boolean>(
  'POST LuckyFurnace/LuckyProdectSecondReplace',
  { failsIf: 'empty' },
);
export const openWithProduct = changeOnce<{ LuckyRealId: string }, boolean>('POST LuckyFurnace/LuckyCreateNewFurnace', {
  failsIf: 'empty',
});

/** What the item page finds an item by. */
export interface ItemInNews {
  GoodsId: string;
  HashName: string;
}
/** Somebody has won something. */
export interface LuckyNews extends ItemInNews {
  LuckyUserHead: string;
  LuckyUserName: string;
  LuckyFurnaceItems: (LuckyMaterialInfo & ItemInNews)[] | null;
  Rarity: number;
  /** Per cent. */
  RealBoomRate: number | null;
  Property: GoodsProperty[] | null;
  ProductIcon: string;
}
export const getLuckyNews = read<Paging, Page<LuckyNews>>('GET LuckyFurnace/LuckyNewsList');
