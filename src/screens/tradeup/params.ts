import type { CustomItemType, MarketItemType } from './api';

/** Parameters of "/TradeUpSKU". */
export interface TradeUpSKUParams {
  goodsInfo: MarketItemType;
}

/** Parameters of "/TradeUpAdd": the names of the rarity and quality of the formula in progress. */
export interface TradeUpAddParams {
  category?: string;
  quality?: string;
}

/** Parameters of "/TradeUpWearInput". */
export interface TradeUpWearInputParams {
  goodsInfo: CustomItemType;
}

/** Parameters of "/SaveFormulaInput". */
export interface SaveFormulaParams {
  /** The current name. */
  name?: string;
  /**
   * Resolves to whether the formula was saved, and shows errors itself. `leave` closes the dialog after a lost
   * response.
   */
  saveFormula: (name: string, leave: () => void) => Promise<boolean>;
}

/** Parameters of "/FormulaBuy". */
export interface FormulaBuyParams {
  FormulaId: string;
}
