import type { TextKey } from '@/core/i18n/texts';

/** The titles of a check's steps. */
const checkSteps: readonly TextKey[] = [
  'checking_exchage',
  'checking_bind',
  'checking_login_info',
  'checking_exchage_bind',
  'checking_exchage_limite',
  'checking_exchage_zan',
];

/**
 * The percentage and step for a share of the check's duration, from 0 to 1. It only reaches 100 % with the response.
 */
export function checkProgress(share: number): { percent: number; step: TextKey } {
  const percent = Math.min(Math.round(share * 100), 99);
  return { percent, step: checkSteps[Math.min(Math.round(percent / 19), checkSteps.length - 1)]! };
}
