import { change, changeOnce, read, type Page } from '@/core/contract';
import { ownNames } from '@/core/api/ownNames';
import type {
  CloudReplaceDetail,
  RealTradeUpResult,
  SimulatedFormula,
  SimulationMaterial,
  TradeUpMaterial,
  WeaponBoxGroup,
} from '@/core/api/formulas';
import type { GoodsListing, GoodsTypeCondition, PropertyCondition, StickerCondition } from '@/core/api/market';

interface Paging {
  PageIndex: number;
  PageSize: number;
}

/** The filter conditions that all lists of materials have. */
export interface MaterialConditions {
  GoodsName?: string;
  GoodsType?: GoodsTypeCondition[];
  Property?: PropertyCondition[];
  Stickers?: StickerCondition[];
}

/** Filters the user's items by what can be done with them. */
export enum StockStateFilter {
  all = 0,
  usable = 1,
  protected = 2,
}

type MaterialRow<Fields extends keyof TradeUpMaterial> = Required<
  Pick<TradeUpMaterial, 'HashName' | 'GoodsName' | 'GoodsImg' | 'Property' | 'WearValue' | 'LowestPrice' | Fields>
>;

export type StockMaterial = MaterialRow<'ReferencePrice' | 'Tradable' | 'Sealed' | 'SteamId' | 'StockId'>;

interface StockMaterialQuery extends MaterialConditions, Paging {
  /** "-1" for all accounts. */
  SteamId: string;
  StockStateFilter: StockStateFilter;
  StartPaintWear?: number | string;
  EndPaintWear?: number | string;
}
export const findStockMaterials = read<StockMaterialQuery, Page<StockMaterial>>('POST ReplaceSimulation/StockList');

/** An item type that is on sale. `GoodsNum` is its id. */
export interface MarketItemType {
  GoodsNum: string;
  HashName: string;
  GoodsName: string;
  GoodsImg: string;
  LowestPrice: number;
  Property: TradeUpMaterial['Property'];
}

interface MarketMaterialQuery extends MaterialConditions, Paging {
  /** 12 sorts by popularity, 4 by price. */
  Sort: 12 | 4;
  /** 1 ascending, 2 descending. */
  SortType: 1 | 2;
}
export const findMarketMaterials = read<MarketMaterialQuery, Page<MarketItemType>>('POST ReplaceSimulation/MarketList');

/** An item that the user has made up: a type with a wear. */
export type CustomItem = MaterialRow<'ID'>;
export const getCustomItems = read<{ GameId: string } & Paging, Page<CustomItem>>(
  'GET ReplaceSimulation/UserCustomList',
);

/** An item type from which items can be made up, with its range of wear. */
export interface CustomItemType {
  HashName: string;
  GoodsName: string;
  GoodsImg: string;
  Property: TradeUpMaterial['Property'];
  WearValueStart: number;
  WearValueEnd: number;
}
export const findCustomItemTypes = read<MaterialConditions & { GameId: string } & Paging, Page<CustomItemType>>(
  'POST ReplaceSimulation/CustomList',
);
export const addCustomItem = changeOnce<{ GameId: string; HashName: string; WearValueSearch?: string }, boolean>(
  'POST ReplaceSimulation/CustomQueryAndAdd',
  { failsIf: 'empty' },
);
export const deleteCustomItem = change<{ CustomID: string }, unknown>('POST ReplaceSimulation/CustomDelete');

export const startSimulation = read<{ Materials: SimulationMaterial[]; GameId: string }, SimulatedFormula>(
  'POST ReplaceSimulation/StartSimulation',
  { failsIf: 'empty' },
);

export const getRealTradeUp = read<{ replaceId: string }, RealTradeUpResult | null>(`GET ${ownNames.realTradeUp}`);
export const getAiFormula = read<{ formulaID: string }, SimulatedFormula | null>(`GET ${ownNames.aiFormula}`);
export const getCloudReplace = read<{ yunReplaceId: string }, CloudReplaceDetail | null>(
  `GET ${ownNames.cloudReplace}`,
);

/** Finds cheaper materials with the same outcomes. */
export const optimizeFormula = read<
  { formulaId: string },
  {
    OptimizationMSG: string;
    /** Empty if there are no cheaper materials. */
    replaceBoxModels: WeaponBoxGroup[] | null;
    /** How much cheaper the formula is, in per cent. */
    OptCostRate: number;
    IsOptimization: boolean;
  }
>('GET ReplaceDiagnosis/OptimizationFormula', { failsIf: 'empty' });

/**
 * Trades up real items. `Flag`: 100 no connection to the game, 200 not possible now, 300 the account has never started
 * the game, 900 done.
 */
export const tradeUpForReal = change<{ StockIds: string[] }, { Flag: number; HashName: string; Rarity: number }>(
  'POST ReplaceDiagnosis/MNOneKeyReplace',
  { failsIf: 'empty' },
);

/** A listing that matches a formula, with its seller's name and picture. */
export type PurchaseMaterialListing = GoodsListing & { UserProfile: string; UserNickName: string };
export const getPurchaseMaterials = read<{ FormulaID: string; GameId: string }, PurchaseMaterialListing[] | null>(
  'GET ReplaceSimulation/GetPurchaseMaterials',
);
