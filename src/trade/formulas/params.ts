import type { Id } from '@/core/helpers/sameId';
import type { SimulatedFormula } from '@/core/api/formulas';

/** The kinds of trade-ups that "/SimulationResultsDetails" shows. */
export enum ResultMode {
  own = 1,
  real = 2,
  ai = 3,
  simulation = 4,
  detail = 5,
  cloudReplace = 6,
}

export interface SimulationResultsParams {
  /** Links pass the number as text. */
  type: ResultMode | `${ResultMode}`;
  /** The id of the formula, real trade-up or cloud replace. */
  formulaID?: string;
  /** For a new simulation: the id of the saved formula that is being edited. */
  formulaId?: Id;
  results?: SimulatedFormula;
  /** The formula's name, if it has one already. */
  describe?: string;
  /** All materials are in one Steam account, so they can be traded up for real. */
  isOneClickFurnace?: boolean;
  stockIds?: string[];
  from?: 'TradeUpUserResults';
  /** The real trade-up belongs to the viewer. */
  isMySelf?: boolean;
  canPublishPurchase?: boolean;
  isShowBottom?: boolean;
  /** For cloud replaces: the user has already revealed the result. */
  isRevealed?: boolean;
}

export interface RecipeDetailsParams {
  FormulaID: Id;
  canPublishPurchase?: boolean;
  /** `false` hides the owner's buttons. */
  isShowBottom?: boolean;
}

export interface TradeUpUserPageParams {
  userNum: string;
  nickName?: string;
  avatar?: string;
  level?: number;
}
