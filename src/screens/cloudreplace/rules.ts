import { FormulaStatus, type OwnFormula } from '@/core/api/formulas';
import type { TextKey } from '@/core/i18n/texts';
import type { CloudReplaceFormula, CloudReplaceRecord } from './api';

export const isSupplying = ({ ReplaceState }: CloudReplaceFormula): boolean => ReplaceState === 0;

/** Whether the outcome doesn't exist yet ("waiting"), can be revealed ("covered"), or has been ("shown"). */
export const stageOf = ({ ReplactState, Checked }: CloudReplaceRecord): 'waiting' | 'covered' | 'shown' =>
  !ReplactState ? 'waiting' : Checked ? 'shown' : 'covered';

/** The selection after a tap on a formula; `undefined` when the limit is reached. */
export function toggle(selected: readonly string[], id: string, limit: number): readonly string[] | undefined {
  if (selected.includes(id)) return selected.filter((each) => each !== id);
  return selected.length < limit ? [...selected, id] : undefined;
}

/** Fills the selection with the first formulas up to the limit, or clears it if it is full. */
export function toggleAll(
  selected: readonly string[],
  formulas: readonly Pick<OwnFormula, 'FormulaID'>[],
  limit: number,
): readonly string[] {
  if (limit > 0 && selected.length === limit) return [];
  const others = formulas.map(({ FormulaID }) => FormulaID).filter((id) => !selected.includes(id));
  return [...selected, ...others.slice(0, Math.max(0, limit - selected.length))];
}

interface Badge {
  text: TextKey;
  /** The colours of text and background, for each theme. */
  light: readonly [colour: string, background: string];
  dark: readonly [colour: string, background: string];
}

const hidden: Badge = { text: 'trade_up_private', light: ['#E6432D', '#FFD9D0'], dark: ['#E85F4C', '#473838'] };
const inReview: Badge = { text: 'open_api_in_review', light: ['#F67027', '#FFE9DD'], dark: ['#F67027', '#473E38'] };

/** The badge for a formula's progress to publication; `undefined` for unknown states. */
export function badgeOf({
  FormulaStatus: status = FormulaStatus.private,
  IsPublicStatus,
}: OwnFormula): Badge | undefined {
  switch (status) {
    case FormulaStatus.private:
    case FormulaStatus.withdrawn:
      return hidden;
    case FormulaStatus.inReview:
    case FormulaStatus.inSecondReview:
      return inReview;
    case FormulaStatus.passed:
      return IsPublicStatus
        ? { text: 'mine_public_inventory', light: ['#359B13', '#D3F0CA'], dark: ['#9ADF83', '#3A4738'] }
        : hidden;
    case FormulaStatus.failed:
      return { text: 'trade_up_review_fali', light: ['#FFFFFF', '#ABB4C7'], dark: ['#FFFFFF', '#666870'] };
    case FormulaStatus.removed:
      return { text: 'trade_up_removed', light: ['#2D6BE6', '#D0E5FF'], dark: ['#8CB2FF', '#2A4361'] };
    default:
      return undefined;
  }
}
