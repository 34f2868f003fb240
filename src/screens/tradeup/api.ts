import { change, confirmed, get, post, single, withRecord, type Page } from '@/core/contract';
import { ownNames } from '@/core/api/ownNames';
import type {
  CloudReplaceDetail,
  RealTradeUpResult,
  SimulationMaterial,
  TradeUpFormula,
  TradeUpMaterial,
  WeaponBoxGroup,
} from '@/core/api/formulas';
import type { GoodsListing, GoodsTypeCondition, PropertyCondition, StickerCondition } from '@/core/api/market';

interface Paging {
  PageIndex: number;
  PageSize: number;
}

/** What narrows each list of materials. */
export interface MaterialConditions {
  GoodsName?: string;
  GoodsType?: GoodsTypeCondition[];
  Property?: PropertyCondition[];
  Stickers?: StickerCondition[];
}

/** What can be done with an own item. */
export enum StockStateFilter {
  all = 0,
  usable = 1,
  protected = 2,
}

export type StockMaterial = TradeUpMaterial & { StockId: string; SteamId: string };

interface StockMaterialQuery extends MaterialConditions, Paging {
  /** "-1": all accounts. */
  SteamId: string;
  StockStateFilter: StockStateFilter;
  StartPaintWear?: number | string;
  EndPaintWear?: number | string;
}
export const findStockMaterials = post<StockMaterialQuery, Page<StockMaterial>>('ReplaceSimulation/StockList');

/** An item type on sale. `GoodsNum` is its id. */
export interface MarketItemType {
  GoodsNum: string;
  HashName: string;
  GoodsName: string;
  GoodsImg: string;
  LowestPrice: number;
  Property: TradeUpMaterial['Property'];
}

interface MarketMaterialQuery extends MaterialConditions, Paging {
  /** 12 popularity, 4 price. */
  Sort: 12 | 4;
  /** 1 the lowest first, 2 the highest first. */
  SortType: 1 | 2;
}
export const findMarketMaterials = post<MarketMaterialQuery, Page<MarketItemType>>('ReplaceSimulation/MarketList');

/** An item that the user has made up: a type with a wear. */
export type CustomItem = TradeUpMaterial & { ID: string };
export const getCustomItems = get<{ GameId: string } & Paging, Page<CustomItem>>('ReplaceSimulation/UserCustomList');

/** An item type that can be made up, and the wear that it can have. */
export interface CustomItemType {
  HashName: string;
  GoodsName: string;
  GoodsImg: string;
  Property: TradeUpMaterial['Property'];
  WearValueStart: number;
  WearValueEnd: number;
}
export const findCustomItemTypes = post<MaterialConditions & { GameId: string } & Paging, Page<CustomItemType>>(
  'ReplaceSimulation/CustomList',
);
export const addCustomItem = single(
  confirmed(
    post<{ GameId: string; HashName: string; WearValueSearch?: string }, boolean>(
      'ReplaceSimulation/CustomQueryAndAdd',
    ),
  ),
);
export const deleteCustomItem = change(post<{ CustomID: string }, unknown>('ReplaceSimulation/CustomDelete'));

export const startSimulation = withRecord(
  post<{ Materials: SimulationMaterial[]; GameId: string }, TradeUpFormula>('ReplaceSimulation/StartSimulation'),
);

export const getRealTradeUp = get<{ replaceId: string }, RealTradeUpResult | null>(ownNames.realTradeUp);
export const getAiFormula = get<{ formulaID: string }, TradeUpFormula | null>(ownNames.aiFormula);
export const getCloudReplace = get<{ yunReplaceId: string }, CloudReplaceDetail | null>(ownNames.cloudReplace);

/** Cheaper materials for the same outcomes. */
export const optimizeFormula = withRecord(
  get<
    { formulaId: string },
    {
      OptimizationMSG?: string;
      /** Empty where there are none. */
      replaceBoxModels?: WeaponBoxGroup[] | null;
      /** Per cent that are saved. */
      OptCostRate?: number | string;
      IsOptimization?: boolean;
    }
  >('ReplaceDiagnosis/OptimizationFormula'),
);

/** Trades up for real. 100 no connection to the game, 200 not possible now, 300 the account has never started the game, 900 done. */
export const tradeUpForReal = withRecord(
  change(
    post<{ StockIds: string[] }, { Flag: number; HashName?: string; Rarity?: number }>(
      'ReplaceDiagnosis/MNOneKeyReplace',
    ),
  ),
);

/** A listing that fits a formula, with its seller's name and picture. */
export type PurchaseMaterialListing = GoodsListing & { UserProfile?: string; UserNickName?: string };
export const getPurchaseMaterials = get<{ FormulaID: string; GameId: string }, PurchaseMaterialListing[] | null>(
  'ReplaceSimulation/GetPurchaseMaterials',
);
