import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { Outcome } from '@/components/states/Outcome';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { stored } from '@/core/store';
import { getCancellation, type AccountSignoutInfo } from './api';

export interface CommitLogoutParams {
  /** The screen loads it if it is missing. */
  logoutInfo?: AccountSignoutInfo | null;
}

/** The state of the user's application to delete the account. */
export default function CommitLogout() {
  const { logoutInfo } = useParams('/CommitLogout') ?? {};
  const t = useTexts();
  const query = useApiQuery(getCancellation, undefined, { when: !logoutInfo, fresh: true });
  const info = logoutInfo ?? query.data;
  const isWaiting = info?.IsShowWait === true;
  const isKnown = !!info;
  // After the user has seen a refusal, they can apply again.
  useEffect(() => {
    if (isKnown) stored.set('ISCANINTOLOGOUT', isWaiting);
  }, [isKnown, isWaiting]);

  if (query.failure) return <FailedView failure={query.failure} />;
  if (!info) return <LoadingView />;
  return (
    <ScrollView>
      {isWaiting ? (
        <Outcome isGood title={t('cancle_account_success')} />
      ) : (
        <Outcome
          isGood={false}
          title={t('trade_up_review_fali')}
          about={info.FailReason ? t('logout_fail_reason', { reason: info.FailReason }) : undefined}
        />
      )}
    </ScrollView>
  );
}
