import type { Id } from '@/core/helpers/sameId';
import type { CustomItemType, MarketItemType } from './api';

/** The saved formula that is being changed, if any: its id, which is empty for a new one, and its name. */
export interface EditedFormula {
  formulaId?: Id;
  describe?: string;
}

/** Parameters of "/TradeUpSKU". */
export interface TradeUpSKUParams extends EditedFormula {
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
