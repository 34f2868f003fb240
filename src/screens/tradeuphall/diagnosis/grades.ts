import type { TextKey } from '@/core/i18n/texts';
import type { DiagnosisGrade } from '../api';

/** The titles of the grades, from "not rated" up. */
const names: readonly TextKey[] = [
  'trade_up_start_rating',
  'trade_up_novice',
  'trade_up_sage',
  'trade_up_wizard',
  'trade_up_expert',
  'trade_up_master',
];

/** The title of a grade from -1 to 4. */
export const gradeName = (level: number): TextKey | undefined => names[level + 1];

type Figure = Exclude<keyof DiagnosisGrade, 'Level' | 'Description'>;

/** The figures below the grade, in rows of three. */
export const figures: readonly [title: TextKey, field: Figure, form: 'count' | 'rate' | 'money'][] = [
  ['trade_up_numbers', 'ReplaceCount', 'count'],
  ['trade_up_success_rate', 'SuccessRate', 'rate'],
  ['trade_up_break_even_rate', 'CapitalPreservationRate', 'rate'],
  ['trade_up_income', 'TotalProfit', 'money'],
  ['trade_up_total_cost_price', 'TotalCost', 'money'],
  ['trade_up_total_price', 'TotalValue', 'money'],
];

/** Long amounts have a smaller font. */
export const figureSize = ({ length }: string): number => (length < 10 ? 17 : length === 10 ? 15 : 14);
