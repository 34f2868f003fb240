import type { Id } from '@/core/helpers/sameId';
import { change, read, type Page } from '@/core/contract';
import type { GoodsProperty } from '@/core/api/market';

/** Where a material comes from. */
export enum MaterialSource {
  other = 0,
  market = 1,
  stock = 2,
  custom = 3,
}

/** A material of a trade-up, as lists, listings and saved formulas send it: read names, pictures, wears and costs with `trade/formulas/records`. */
export interface TradeUpMaterial {
  HashName: string;
  GoodsName?: string;
  SPName?: string;
  GoodsImg?: string;
  Icon?: string;
  GoodsImg2D?: string;
  IsTwoDView?: boolean;
  WearValue?: number | null;
  PaintWear?: string;
  WearAmount?: number;
  /** Rarity and quality decide what can be traded up together. */
  Property: GoodsProperty[] | null;
  MinPrice?: number;
  ReferencePrice?: number;
  SellingPrice?: number;
  LowestPrice?: number;
  MaterialSource?: MaterialSource;
  SteamId?: string;
  StockId?: string;
  Tradable?: boolean;
  /** Steam protects the last trade. */
  Sealed?: boolean;
  /** The material's id in its saved formula, or the id of a custom item. */
  ID?: string;
  Sort?: number;
  isSave?: boolean;
  /** Cloud replaces: 0 open, 1 being added, 9 added, -1 going back, -2 sent back. */
  MaterialState?: number;
}

export interface SimulationOutcome {
  HashName: string;
  SPName?: string;
  Name?: string;
  GoodsImg?: string;
  Icon?: string;
  Img?: string;
  /** A fraction. */
  OutputProbability?: number;
  MinPrice?: number;
  ReferencePrice?: number;
  Property?: GoodsProperty[] | null;
  WearValue?: number | null;
  /** 0, "0" and an empty text: none. */
  SpecialStyle?: number;
}

/** Materials or outcomes of one collection. Real trade-ups use the second names. */
export interface WeaponBoxGroup {
  WeaponBoxName?: string;
  BoxName?: string;
  WeaponBoxHashName?: string;
  BoxHashName?: string;
  FormulaMaterials?: TradeUpMaterial[] | null;
  GoodsList?: TradeUpMaterial[] | null;
  SimulationResults?: SimulationOutcome[] | null;
}

/** What a simulation says. */
export interface SimulatedFormula {
  EstimatedCost: number | string;
  /** The chance to break even, as a fraction. */
  CapitalPreservationRate: number;
  /** The picture of the dearest outcome. */
  MaxResultImg: string;
  MaterialFromWeaponBoxs: WeaponBoxGroup[] | null;
  ResultFromWeaponBoxs: WeaponBoxGroup[] | null;
}

/** A saved formula. */
export interface TradeUpFormula extends SimulatedFormula {
  /** The formula's name. */
  FormulaDescribe: string;
  IsPublicStatus: boolean;
  /** 0 in review, 1 passed. */
  AuditStatus: number | null;
  IsSelf: boolean;
  IsCollection: boolean;
  UserID: string;
  UserProfile: string;
  UserNickName: string;
  Level: number;
  Hot: number;
  PublishTime: string;
}

/** What every list says of a formula. The picture is that of its dearest outcome. */
export interface ListedFormula {
  FormulaID: string;
  EstimatedCost: number | string;
  CapitalPreservationRate: number;
  /** The chance of the dearest outcome. */
  SynthesisRate: number;
  Icon: string;
  Property: GoodsProperty[] | null;
}

/** A formula of the user's own. */
export interface OwnFormula extends ListedFormula {
  /** The formula's name. */
  FormulaDescription: string;
  SPName: string;
  /** A material has no wear: no furnace can be made from it. */
  NoWear: boolean;
  FormulaStatus: FormulaStatus;
  IsPublicStatus: boolean;
}

export enum FormulaStatus {
  private = 0,
  inReview = 1,
  passed = 2,
  failed = 3,
  removed = 4,
  withdrawn = 5,
  inSecondReview = 6,
}

/** A trade-up that somebody has really made. */
export interface RealTradeUpResult {
  MaterialPrice: number;
  RealEstimateValue: number;
  RealHashName: string;
  RealName: string;
  RealImg: string;
  RealWear: number | null;
  RealProbability: number;
  Property: GoodsProperty[] | null;
  BoxHashName: string;
  /** The collection's name, not its hash name. */
  WeaponBoxHashName: string;
  replaceBoxs: WeaponBoxGroup[] | null;
  OptimizationScore: number | null;
  IsOptimization: boolean;
  OptimizationMsg: string;
}

/** A formula whose materials other users supply. */
export interface CloudReplaceDetail {
  YunNum: string;
  TotalCost: number | string;
  CapRate: number;
  IsEnd: boolean;
  IsExistsReal: boolean;
  ResultEstimateCost: number;
  MaterialFromWeaponBoxs: WeaponBoxGroup[] | null;
  /** With `IsExistsReal`: what came out. */
  ResultFromWeaponBoxs: WeaponBoxGroup[] | null;
  RealResultInfo: WeaponBoxGroup[] | null;
}

export interface SimulationMaterial {
  HashName: string;
  WearValue?: number | string | null;
  Sort: number;
  MaterialSource?: MaterialSource;
  MatId?: string;
}

interface FormulaKey {
  FormulaID: string;
  GameId: string;
}

export const getFormula = read<FormulaKey, TradeUpFormula>('GET ReplaceSimulation/FormulaDetail', { failsIf: 'empty' });

/** `Type`: 1 the latest first, 2 the most popular. */
export const getMyFormulas = read<
  { SPName: string; Type: 1 | 2; GameId: string; PageIndex: number; PageSize: number },
  Page<OwnFormula>
>('GET ReplaceSimulation/MyFormulaList');

/** Asks for a review; once passed, the formula stands in the square. */
export const publishFormula = change<{ formulaID: string }, boolean>('GET ReplaceSimulation/PublishFormulaToSquare', {
  failsIf: 'empty',
});

interface SavedSimulation {
  GameId: string;
  Materials: SimulationMaterial[];
  FormulaDescribe: string;
  /** The formula that is replaced. */
  FormulaID?: Id;
  /** "3": from an AI formula. */
  ReplaceFormulaSource?: '3';
  IsEditWearInfo: boolean;
  EditWearInfo?: { MatId: string; Wear: string; IsSameMatAllEdit: boolean };
}
export const saveSimulation = change<SavedSimulation, { FormulaID: string }>(
  'POST ReplaceSimulation/SaveSimulationResult',
  { failsIf: 'empty' },
);

/**
 * The server looks for the trade-ups that the user has made in the game; with a furnace, for the one that was made of its materials.
 * `false`: it can't look now.
 */
export const updateTradeUps = read<{ gameId?: string; furnaceId?: string }, boolean>(
  'GET ReplaceDiagnosis/UpdateReplaceData',
);
