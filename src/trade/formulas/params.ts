import type { Id } from '@/core/helpers/sameId';
import type { SimulatedFormula } from '@/core/api/formulas';

/** What "/SimulationResultsDetails" shows. */
export enum ResultMode {
  own = 1,
  real = 2,
  ai = 3,
  simulation = 4,
  detail = 5,
  cloudReplace = 6,
}

export interface SimulationResultsParams {
  /** Links pass it as text. */
  type: ResultMode | `${ResultMode}`;
  /** What is shown: a formula, a real trade-up or a cloud replace. */
  formulaID?: string;
  /** Fresh simulations: the saved formula that is being changed. */
  formulaId?: Id;
  results?: SimulatedFormula;
  /** The formula's name, if it has one already. */
  describe?: string;
  /** All materials lie in one Steam account: they can be traded up for real. */
  isOneClickFurnace?: boolean;
  stockIds?: string[];
  from?: 'TradeUpUserResults';
  /** The real trade-up is the viewer's own. */
  isMySelf?: boolean;
  canPublishPurchase?: boolean;
  isShowBottom?: boolean;
  /** Cloud replaces: the user has uncovered the result already. */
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
