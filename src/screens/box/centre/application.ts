import { isEmpty } from '@/core/helpers/checks';
import type { IntegrityInfo } from '@/core/api/integrity';
import type { BoxMasterInfo } from '../api';

/** The status of the trust programme, which is the first step of the application. */
export type IntegrityPayStatus = 'DISABLED' | 'ENABLED' | 'ERROR';

export function integrityStatusOf(info: Partial<IntegrityInfo> | null | undefined): IntegrityPayStatus {
  const { LastSuccessInfo: level, LastApplyInfo: application, IsDisable } = info ?? {};
  if (isEmpty(level) && isEmpty(application)) return 'DISABLED';
  return application?.Status === 100 && !IsDisable && !isEmpty(level) ? 'ENABLED' : 'ERROR';
}

/** The step of the application: 0 the trust programme, 1 the deposit, 2 the agreement. */
export type ApplyStep = 0 | 1 | 2;

/** Whether the user is an owner, and the current step of the application. Owners whose trust programme isn't active also have a step. */
export function standingOf(
  status: IntegrityPayStatus,
  { Status, PayStatus }: BoxMasterInfo,
  storedStep: number | undefined,
): { isOwner: boolean; step: ApplyStep; isPaid: boolean } {
  const isPaid = PayStatus === 1;
  return {
    isOwner: Status === 100 || Status === -100,
    isPaid,
    // The agreement can only be signed after the deposit was paid.
    step: (status === 'ENABLED' ? Math.min(storedStep ?? Number(isPaid), isPaid ? 2 : 1) : 0) as ApplyStep,
  };
}
