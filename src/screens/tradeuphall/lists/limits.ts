import { accMul, compareMoney } from '@/core/helpers/money';
import type { AIFormula } from '../api';

/** What the filter sheet demands of a formula. Texts as they were typed; empty for no limit. */
export interface Limits {
  /** Per cent, at least. */
  breakRate: string;
  synthRate: string;
  /** Yuan, at most. */
  cost: string;
  /** The authors' grades. */
  levels: readonly number[];
}

export const noLimits: Limits = { breakRate: '', synthRate: '', cost: '', levels: [] };

export const hasLimits = ({ breakRate, synthRate, cost, levels }: Limits): boolean =>
  !!(breakRate || synthRate || cost || levels.length);

type Figures = Pick<AIFormula, 'SPName' | 'CapitalPreservationRate' | 'SynthesisRate' | 'EstimatedCost'>;

/** For lists that are filtered on the phone. The word is compared as it is, letter by letter. */
export const isWithin = (formula: Figures, limits: Limits, word = ''): boolean =>
  (formula.SPName ?? '').includes(word) &&
  (!limits.breakRate || accMul(formula.CapitalPreservationRate, 100) >= Number(limits.breakRate)) &&
  (!limits.synthRate || accMul(formula.SynthesisRate, 100) >= Number(limits.synthRate)) &&
  (!limits.cost || compareMoney(formula.EstimatedCost, limits.cost) <= 0);
