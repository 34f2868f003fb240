import type { IntegrityInfo } from '@/core/api/integrity';
import type { TextKey, TextValues } from '@/core/i18n/texts';
import { Router, type RouteName } from '@/core/navigation/router';
import { emit } from '@/core/events';

/** Whether the level in force shows, rather than an application. */
export function showsLevel({ IsDisable, LastApplyInfo, LastSuccessInfo }: IntegrityInfo): boolean {
  if (IsDisable || !LastApplyInfo) return false;
  const { Status, IsLook } = LastApplyInfo;
  return Status === 100 || (Status === -100 && IsLook === true && !!LastSuccessInfo);
}

interface Shown {
  isGood: boolean;
  title?: TextKey;
  about?: TextKey;
  values?: TextValues;
}

/** What there is to say about the last application. */
export function outcomeOf({ IsDisable, DisableReason, LastApplyInfo }: IntegrityInfo): Shown {
  const status = IsDisable ? 200 : LastApplyInfo?.Status;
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

const screens: RouteName[] = ['/OpenHonestySignatureView', '/ApplyIntegrityPassage', '/ApplySelectIntegrity'];

/** Back to where the programme was opened from; all its screens close. */
export function leaveProgramme(from: RouteName | undefined): void {
  if (from === '/BoxMasterCenter') {
    Router.navigate('/BoxMasterCenter');
    emit('BoxRefreshIntegrityInfo');
  } else if (from && Router.isContainRouterName(from)) Router.backToPage(from);
  else {
    screens.forEach(Router.clearPage);
    Router.clearPage('/OpenHonestyResultView');
  }
}
