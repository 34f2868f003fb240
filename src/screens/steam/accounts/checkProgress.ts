import type { TextKey } from '@/core/i18n/texts';

/** The steps of a check, by name. */
const checkSteps: readonly TextKey[] = [
  'checking_exchage',
  'checking_bind',
  'checking_login_info',
  'checking_exchage_bind',
  'checking_exchage_limite',
  'checking_exchage_zan',
];

/** How far a check is after a share of its time, 0 to 1: the percentage, and the step. It ends with the response, not before. */
export function checkProgress(share: number): { percent: number; step: TextKey } {
  const percent = Math.min(Math.round(share * 100), 99);
  return { percent, step: checkSteps[Math.min(Math.round(percent / 19), checkSteps.length - 1)]! };
}
