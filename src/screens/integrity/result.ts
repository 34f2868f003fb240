import type { IntegrityInfo } from '@/core/api/integrity';
import { isEmpty } from '@/core/helpers/checks';
import type { TextKey, TextValues } from '@/core/i18n/texts';
import { Router, type RouteName } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { statusOf } from '@/trade/actions/integrity';

/** Whether to show the current level instead of an application. */
export function showsLevel({ IsDisable, LastApplyInfo, LastSuccessInfo }: IntegrityInfo): boolean {
  const status = statusOf(LastApplyInfo);
  return !IsDisable && (status === 100 || (status === -100 && !!LastApplyInfo?.IsLook && !isEmpty(LastSuccessInfo)));
}

interface Shown {
  isGood: boolean;
  title?: TextKey;
  about?: TextKey;
  values?: TextValues;
}

/** The texts for the state of the last application. */
export function outcomeOf({ IsDisable, DisableReason, LastApplyInfo }: IntegrityInfo): Shown {
  const status = IsDisable ? 200 : statusOf(LastApplyInfo);
  if (status === 0) return { isGood: true, title: 'integrity_submitted', about: 'integrity_submitted_about' };
  if (status === -100)
    return {
      isGood: false,
      title: 'integrity_rejected',
      about: 'integrity_rejected_about',
      values: { reason: LastApplyInfo?.Remark ?? '' },
    };
  if (status === 200)
    return {
      isGood: false,
      title: 'integrity_disabled',
      about: 'integrity_disabled_about',
      values: { reason: DisableReason },
    };
  return { isGood: false };
}

const programme: RouteName[] = [
  '/ApplySelectIntegrity',
  '/ApplyIntegrityPassage',
  '/OpenHonestySignatureView',
  '/OpenHonestyResultView',
];

/** Closes all screens of the programme, and reloads the one below them. */
export function leaveProgramme(): void {
  programme.forEach(Router.clearPage);
  reload();
}
