import { accMul, compareMoney } from '@/core/helpers/money';
import type { AIFormula } from '../api';

/** The conditions of the filter sheet. Texts are as typed; empty for no limit. */
export interface Limits {
  /** The lowest rate, in per cent. */
  breakRate: string;
  synthRate: string;
  /** The highest cost, in yuan. */
  cost: string;
  /** Grades of the formula's author. */
  levels: readonly number[];
}

export const noLimits: Limits = { breakRate: '', synthRate: '', cost: '', levels: [] };

export const hasLimits = ({ breakRate, synthRate, cost, levels }: Limits): boolean =>
  !!(breakRate || synthRate || cost || levels.length);

type Figures = Pick<AIFormula, 'SPName' | 'CapitalPreservationRate' | 'SynthesisRate' | 'EstimatedCost'>;

/** Whether a formula meets the limits, for lists that are filtered in the app. `word` is searched literally. */
export const isWithin = (formula: Figures, limits: Limits, word = ''): boolean =>
  (formula.SPName ?? '').includes(word) &&
  (!limits.breakRate || accMul(formula.CapitalPreservationRate, 100) >= Number(limits.breakRate)) &&
  (!limits.synthRate || accMul(formula.SynthesisRate, 100) >= Number(limits.synthRate)) &&
  (!limits.cost || compareMoney(formula.EstimatedCost, limits.cost) <= 0);
