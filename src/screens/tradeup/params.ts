import type { CustomItemType, MarketItemType } from './api';

/** Parameters of "/TradeUpSKU". */
export interface TradeUpSKUParams {
  goodsInfo: MarketItemType;
}

/** Parameters of "/TradeUpAdd": rarity and quality of the formula in progress, by name. */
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
  /** The name so far. */
  name?: string;
  /** Answers whether it was saved; shows itself why not. `leave` ends the form where it was, though no answer came. */
  saveFormula: (name: string, leave: () => void) => Promise<boolean>;
}

/** Parameters of "/FormulaBuy". */
export interface FormulaBuyParams {
  FormulaId: string;
}
