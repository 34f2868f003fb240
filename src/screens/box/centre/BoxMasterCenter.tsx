import { useState } from 'react';
import { CommonLoginEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { getIntegrityInfo, type IntegrityInfo } from '@/core/api/integrity';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { useAction, useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { openIntegrityInfoStausPage } from '@/trade/actions/integrity';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { carryOut } from '@/trade/payment/movements';
import { applyAsBoxMaster, getBoxMaster } from '../api';
import { ArtPage } from '../widgets/ArtPage';
import { payDeposit, refuseWith, stepKey, withdrawDeposit } from './deposit';
import { integrityStatusOf, standingOf, type ApplyStep } from './application';
import { BoxMasterApplyView } from './BoxMasterApplyView';
import { BoxMasterCenteInfo } from './BoxMasterCenteInfo';
import { useLatePayment } from './useLatePayment';

/** Where users apply to offer cases, and where owners find all that is theirs. */
export default function BoxMasterCenter() {
  const t = useTexts();
  const isSignedIn = !!useStored('ISLOGIN');
  return (
    <ArtPage title={t('box_Owner_Center')}>
      {isSignedIn ? (
        <Centre />
      ) : (
        <CommonLoginEmptyView title={t('box_please_login')} clickLogin={() => Router.login()} />
      )}
    </ArtPage>
  );
}

/** What the user has done since the last response. */
interface Progress {
  answeredAt: number;
  step?: ApplyStep;
  isOwner?: true;
}

function Centre() {
  const key = stepKey(useStored('USERINFO')?.UserId);
  const storedStep = useStored(key);
  const integrity = useApiQuery(getIntegrityInfo, undefined, { empty: {} as IntegrityInfo });
  const master = useApiQuery(getBoxMaster, undefined, { empty: {} });
  const [progress, setProgress] = useState<Progress>();
  const [isNew, setNew] = useState(false);

  const reload = async () => void (await Promise.all([integrity.refresh(), master.refresh()]));
  useEvent('BoxRefreshIntegrityInfo', () => void reload());
  const payment = useLatePayment(master.data?.PayStatus !== 1, master.refresh);
  useEvent('BoxPayDepositSuccessNoti', () => {
    stored.set(key, 1);
    payment.expect();
    void reload();
  });
  // The trust programme, a payment or a late delivery may have changed it.
  useOnReturn(() => {
    payment.watch();
    void reload();
  });

  const { answeredAt } = master;
  const moveTo = (step: number) => {
    stored.set(key, step);
    setProgress({ answeredAt, step: step as ApplyStep });
  };
  const pay = useAction(() => payDeposit(CashDeskType.caseOwnerDeposit));
  const cashOut = useAction(async () => {
    const reason = await withdrawDeposit().finally(() => void reload());
    if (reason) refuseWith(reason);
  });
  const apply = useAction(async () => {
    await carryOut(applyAsBoxMaster);
    setNew(true);
    setProgress({ answeredAt, isOwner: true });
    await reload();
  });

  const failure = integrity.failure ?? master.failure;
  if (failure) return <FailedView failure={failure} onRetry={() => void reload()} />;
  if (!integrity.data || !master.data) return <LoadingView />;

  const status = integrityStatusOf(integrity.data);
  const standing = {
    ...standingOf(status, master.data, storedStep),
    ...(progress?.answeredAt === answeredAt && progress),
  };
  if (standing.isOwner) return <BoxMasterCenteInfo showTips={isNew} boxMasteInfo={master.data} />;
  const { step } = standing;
  return (
    <BoxMasterApplyView
      step={step}
      showPaydeposit={!standing.isPaid}
      integrityPayStatus={status}
      isBusy={payment.isAwaited || pay.isBusy || cashOut.isBusy || apply.isBusy}
      onIntegrity={() => openIntegrityInfoStausPage(integrity.data ?? null)}
      onMove={(by) => moveTo(step + by)}
      onPay={() => void pay.run()}
      onCashOut={() => void cashOut.run()}
      onApply={() => void apply.run()}
    />
  );
}
