import type { IntegrityApplication, IntegrityInfo } from '@/core/api/integrity';
import { isEmpty } from '@/core/helpers/checks';
import type { OpenPage } from '@/core/navigation/page';

/** The parameters of the trust programme's screens. */
export interface IntegrityRouteParams {
  /** The user can apply for a level. */
  isCanUp?: boolean;
  /** The level to apply for. */
  level?: number;
  /** The application to continue or repeat. */
  applyInfo?: IntegrityApplication | null;
  /** Shows a rejection to the user; `false` right after an application. */
  isUp?: boolean;
}

/**
 * The screen for the user's state: the result of an application, the form of an unsigned one, the choice of a level, or
 * the current level.
 */
type IntegrityTarget = 'result' | 'form' | 'choice' | 'level';

/** The status of an application, if there is one. Servers may leave out a 0. */
export const statusOf = (application: IntegrityApplication | null | undefined): number | undefined =>
  isEmpty(application) ? undefined : application?.Status || 0;

/** An empty state means that the user has never applied. */
export function integrityTargetOf(state: Partial<IntegrityInfo> | null): IntegrityTarget {
  const { IsDisable, LastApplyInfo: application, LastSuccessInfo: level } = state ?? {};
  if (IsDisable) return 'result';
  const status = statusOf(application);
  if (status === undefined) return 'choice';
  if (status === 0) return application?.IsSign ? 'result' : 'form';
  if (status === -100 && !application?.IsLook) return 'result';
  if (!level?.PayType) return 'choice';
  return status === -100 ? 'result' : 'level';
}

/** Opens the trust programme's screen for the user's state. */
export function openIntegrityInfoStausPage(page: OpenPage, result: Partial<IntegrityInfo> | null): void {
  const { IsCanUpLevel: isCanUp, LastApplyInfo: applyInfo } = result ?? {};
  const target = integrityTargetOf(result);
  if (target === 'choice') page.navigate('/ApplySelectIntegrity', { isCanUp });
  else if (target === 'form') page.navigate('/ApplyIntegrityPassage', { level: applyInfo?.PayType, applyInfo });
  else page.navigate('/OpenHonestyResultView', { isUp: true });
}
