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

type MaterialRow<Fields extends keyof TradeUpMaterial> = Required<
  Pick<TradeUpMaterial, 'HashName' | 'GoodsName' | 'GoodsImg' | 'Property' | 'WearValue' | 'LowestPrice' | Fields>
>;

export type StockMaterial = MaterialRow<'ReferencePrice' | 'Tradable' | 'Sealed' | 'SteamId' | 'StockId'>;

interface StockMaterialQuery extends MaterialConditions, Paging {
  /** "-1": all accounts. */
  SteamId: string;
  StockStateFilter: StockStateFilter;
  StartPaintWear?: number | string;
  EndPaintWear?: number | string;
}
export const findStockMaterials = read<StockMaterialQuery, Page<StockMaterial>>('POST ReplaceSimulation/StockList');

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
export const findMarketMaterials = read<MarketMaterialQuery, Page<MarketItemType>>('POST ReplaceSimulation/MarketList');

/** An item that the user has made up: a type with a wear. */
export type CustomItem = MaterialRow<'ID'>;
export const getCustomItems = read<{ GameId: string } & Paging, Page<CustomItem>>(
  'GET ReplaceSimulation/UserCustomList',
);

/** An item type that can be made up, and the wear that it can have. */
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

/** Cheaper materials for the same outcomes. */
export const optimizeFormula = read<
  { formulaId: string },
  {
    OptimizationMSG: string;
    /** Empty where there are none. */
    replaceBoxModels: WeaponBoxGroup[] | null;
    /** Per cent that are saved. */
    OptCostRate: number;
    IsOptimization: boolean;
  }
>('GET ReplaceDiagnosis/OptimizationFormula', { failsIf: 'empty' });

/** Trades up for real. 100 no connection to the game, 200 not possible now, 300 the account has never started the game, 900 done. */
export const tradeUpForReal = change<{ StockIds: string[] }, { Flag: number; HashName: string; Rarity: number }>(
  'POST ReplaceDiagnosis/MNOneKeyReplace',
  { failsIf: 'empty' },
);

/** A listing that fits a formula, with its seller's name and picture. */
export type PurchaseMaterialListing = GoodsListing & { UserProfile: string; UserNickName: string };
export const getPurchaseMaterials = read<{ FormulaID: string; GameId: string }, PurchaseMaterialListing[] | null>(
  'GET ReplaceSimulation/GetPurchaseMaterials',
);
