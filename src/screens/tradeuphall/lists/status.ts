import { FormulaStatus, type OwnFormula } from '@/core/api/formulas';
import type { TextKey } from '@/core/i18n/texts';

/** The action of the row's third button. */
export type Step = 'publish' | 'withdraw' | 'switch' | 'edit';

interface Stage {
  tag: TextKey;
  border: string;
  colour: string;
  button: TextKey;
  step: Step;
  // questions before the formula is deleted or edited; without one, the action starts at once
  deleteTip?: TextKey;
  editTip?: TextKey;
}

const red = { border: '#E6432D', colour: '#E85F4C' };

const unpublished: Stage = { tag: 'trade_up_private', ...red, button: 'sy_release_square', step: 'publish' };
const inReview: Stage = {
  tag: 'open_api_in_review',
  border: '#F67027',
  colour: '#F67027',
  button: 'trade_up_publish_cancel',
  step: 'withdraw',
  deleteTip: 'trade_up_in_review_delete_tip',
  editTip: 'trade_up_in_review_tip',
};
const passed = {
  step: 'switch',
  deleteTip: 'trade_up_delete_tip',
  editTip: 'trade_up_in_publish_tip',
} as const;
const shown: Stage = {
  ...passed,
  tag: 'mine_public_inventory',
  border: '#359B13',
  colour: '#359B13',
  button: 'trade_make_private',
};
const hidden: Stage = { ...passed, tag: 'trade_up_private', ...red, button: 'trade_make_public' };
const refused = { button: 'trade_up_re_edit', step: 'edit' } as const;

/**
 * The state of an own formula on its way to being published, and its button. `undefined` for states that this version
 * doesn't know.
 */
export function stageOf({
  FormulaStatus: status = FormulaStatus.private,
  IsPublicStatus,
}: OwnFormula): Stage | undefined {
  switch (status) {
    case FormulaStatus.private:
    case FormulaStatus.withdrawn:
      return unpublished;
    case FormulaStatus.inReview:
    case FormulaStatus.inSecondReview:
      return inReview;
    case FormulaStatus.passed:
      return IsPublicStatus ? shown : hidden;
    case FormulaStatus.failed:
      return { ...refused, tag: 'trade_up_review_fali', border: '#666870', colour: '#737680' };
    case FormulaStatus.removed:
      return { ...refused, tag: 'trade_up_removed', border: '#2D6BE6', colour: '#2D6BE6' };
    default:
      return undefined;
  }
}
