import { change, changeOnce, read, type Nothing, type Page } from '@/core/contract';
import type { GoodsProperty, PropertyCondition } from '@/core/api/market';
import type { Numeric } from '@/trade/furnace/products/records';

/** Several users fill a lucky furnace with ten materials of one grade, and one of them wins the outcome. Amounts are in yuan. */

/** The state of a lucky furnace for the current user. */
export enum LuckyState {
  pooling = 1,
  tradingUp = 2,
  /** The result is known, but the user hasn't opened it yet. */
  toOpen = 3,
  won = 4,
  lost = 5,
}

export enum AddState {
  adding = 1,
  added = 2,
}

/** The fields of a material in all lists. `Rarity` is its grade, 1 to 5. */
export interface LuckyMaterialInfo {
  Rarity: number;
  GoodsImg: string;
  AddUserHead: string;
  BoxName: string;
}

/** A filled slot. */
export interface LuckyFurnaceSlot extends LuckyMaterialInfo {
  MatId: string;
  /** The id of the order, if the material was bought. */
  OrderId: string;
  AddState: AddState;
  /** Whether the current user has added the material. */
  IsUserAdd: boolean;
  /** The source: 1 the inventory, 2 a purchase. */
  AddSource: number;
  /** The seconds until the order for a bought material can be cancelled, if its seller hasn't delivered. */
  CancelOrderSeconds: number;
}

/** The item that came out. `Rarity` is its grade, 2 to 6. */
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
  /** The grade of the materials, 1 to 5. */
  Rarity: number;
  Exterior: string;
  Quality: string;
  LuckyState: LuckyState;
  ReplaceTime: string;
  IsUserJoin: boolean;
  /** Whether the user can open a new furnace. Only set in the first row. */
  IsShowCreate: boolean;
  /** The Steam account that receives the materials. */
  TAVRolinId: string;
  LuckyFurnaceItems: LuckyFurnaceSlot[] | null;
  RealResult: LuckyOutcome | null;
}

interface Paging {
  PageIndex: number;
  PageSize: number;
}

/** Whether the user has access to the two highest grades. If not, `Tips` says why. */
export const getLuckySettings = read<Nothing, { IsCanHighLevel: boolean; Tips: string }>(
  'GET LuckyFurnace/GetLuckyUserSettingInfo',
);
export const getLuckyFurnaces = read<{ Rarity: number } & Paging, Page<LuckyFurnaceRecord>>(
  'GET LuckyFurnace/LuckyFurnaceList',
);
/** The furnaces that the user has added a material to. 0 means any grade, exterior or state. */
export const getMyLuckyFurnaces = read<
  { Rarity: number; Exterior: number; State: number } & Paging,
  Page<LuckyFurnaceRecord>
>('GET LuckyFurnace/MyLuckyFurnaceList', { reload: 'onFocus' });
export const takeBack = change<{ MatId: string }, unknown>('POST LuckyFurnace/UserCancelAdd');

/** An item that may fit a lucky furnace, from the user's inventory or the market. */
export interface LuckyMaterial {
  AssetId: string;
  StockId?: string;
  GoodsNum?: string;
  Icon: string;
  Propertys: GoodsProperty[] | null;
  Wear: number | null;
  GoodsName: string;
  /** Whether the item fits the selected furnace. If not, `NoConformTip` says why. */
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
  /** The id of the furnace; empty for a new one. */
  LuckyFurnaceId: string;
  Rarity: number;
  Property: PropertyCondition[];
  SearchValue: string;
  /** The Steam account whose inventory is searched. */
  SteamId?: string;
}
export const findLuckyStock = read<MaterialQuery, Page<LuckyMaterial>>(
  'POST SteamUserProfile/QueryStockForLuckyFurnace',
);
export const findLuckyGoods = read<MaterialQuery, Page<LuckyMaterial>>('POST SteamGoods/SellGoodsForLuckyFurnace');

/** Returns `true` if the furnace can't take the item any more, so that it would open a new one. */
export const checkLuckyFurnace = read<{ LuckyId: string; GoodsId: string }, boolean>(
  'GET LuckyFurnace/PreCreateLuckyFurnace',
);

export enum PriceLimit {
  none = 0,
  /** The item is expensive, so the user has to wait a moment before confirming. */
  warning = 1,
  ofDay = 2,
  ofItem = 3,
}
export const getPriceLimit = read<{ RefPrice: Numeric }, { LuckyFurnaceTipType: PriceLimit }>(
  'GET LuckyFurnace/GetLuckyAddMatLimitTipType',
  { failsIf: 'empty' },
);
/** Adds an item from the inventory. Without a furnace id, it opens a new furnace. */
export const supplyLucky = changeOnce<{ LuckyFurnaceId: string; StockId: string }, unknown>(
  'POST LuckyFurnace/LuckyPurchaseSupply',
);

export interface ReelEntry {
  Rarity: number;
  GoodsImg: string;
}
/** The field names are misspelt by the server. */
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
/** Marks the result as opened by the user. */
export const claimResult = change<{ LuckyId: string }, unknown>('POST LuckyFurnace/UserClickWinning');

/** An item that the user has won. */
export interface LuckyProduct {
  Id: string;
  AssetId: string;
  GoodsImg: string;
  Property: GoodsProperty[] | null;
  Rarity: number;
  WearValue: number | null;
  /** 1 on its way to Steam, 2 delivered, 3 added to another furnace. */
  State: number;
  CoolTime: string | null;
  SPName: string;
  RefPrice: number;
  /** Whether the item can be added to another furnace. */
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

/** The furnace that a product can be added to. */
export interface AnotherFurnace {
  LuckyId: string;
  RealId: string;
  LuckyNum: string;
  AddCount: number;
  LeftCount: number;
  Rarity: string;
  Exterior: string;
  /** The grade of the outcome. */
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

/** The ids that the item's page needs. */
export interface ItemInNews {
  GoodsId: string;
  HashName: string;
}
/** A user has won an item. */
export interface LuckyNews extends ItemInNews {
  LuckyUserHead: string;
  LuckyUserName: string;
  LuckyFurnaceItems: (LuckyMaterialInfo & ItemInNews)[] | null;
  Rarity: number;
  /** The probability of the outcome, in per cent. */
  RealBoomRate: number | null;
  Property: GoodsProperty[] | null;
  ProductIcon: string;
}
export const getLuckyNews = read<Paging, Page<LuckyNews>>('GET LuckyFurnace/LuckyNewsList');
