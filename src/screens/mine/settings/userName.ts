import { isNumericOrAlpha } from '@/core/helpers/checks';
import type { TextKey } from '@/core/i18n/texts';

const SHORTEST = 6;

/** The text that says why a name can't be saved. None during the waiting days, since the button shows these. */
export function nameFault(
  typed: string,
  name: string,
  { daysLeft, isEditable }: { daysLeft: number; isEditable: boolean },
): TextKey | undefined {
  if (!typed) return 'set_username_empty';
  if (daysLeft) return undefined;
  if (!isEditable) return 'set_cant_day';
  if (typed === name) return 'set_username_tip';
  if (typed.length < SHORTEST) return 'set_username_minlength';
  return isNumericOrAlpha(typed) ? 'change_name_error_tip' : undefined;
}
