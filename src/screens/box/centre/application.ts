import { isEmpty } from '@/core/helpers/checks';
import type { IntegrityInfo } from '@/core/api/integrity';
import type { BoxMasterInfo } from '../api';

/** The trust programme, as the application needs it. */
export type IntegrityPayStatus = 'DISABLED' | 'ENABLED' | 'ERROR';

export function integrityStatusOf(info: Partial<IntegrityInfo> | null | undefined): IntegrityPayStatus {
  const { LastSuccessInfo: level, LastApplyInfo: application, IsDisable } = info ?? {};
  if (isEmpty(level) && isEmpty(application)) return 'DISABLED';
  return application?.Status === 100 && !IsDisable && !isEmpty(level) ? 'ENABLED' : 'ERROR';
}

/** 0 the trust programme, 1 the deposit, 2 the agreement. */
export type ApplyStep = 0 | 1 | 2;

/** Who is an owner, and the step of the application for whoever isn't, or whose programme isn't in force. */
export function standingOf(
  status: IntegrityPayStatus,
  { Status, PayStatus }: BoxMasterInfo,
  storedStep: number | undefined,
): { isOwner: boolean; step: ApplyStep; isPaid: boolean } {
  const isPaid = PayStatus === 1;
  return {
    isOwner: Status === 100 || Status === -100,
    isPaid,
    // The agreement can only be signed while the deposit is there.
    step: (status === 'ENABLED' ? Math.min(storedStep ?? Number(isPaid), isPaid ? 2 : 1) : 0) as ApplyStep,
  };
}
