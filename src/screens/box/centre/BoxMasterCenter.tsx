import { useState } from 'react';
import { CommonLoginEmptyView, FailedView, PageLoading } from '@/components/states/placeholders';
import { getIntegrityInfo, type IntegrityInfo } from '@/core/api/integrity';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { useOwner } from '@/core/login/session';
import { stored, useStored } from '@/core/store';
import { openIntegrityInfoStausPage } from '@/trade/actions/integrity';
import { CashDeskType } from '@/trade/payment/payable';
import { stop } from '@/trade/actions/checks';
import { applyAsBoxMaster, getBoxMaster } from '../api';
import { ArtPage } from '../widgets/ArtPage';
import { payDeposit, stepKey, withdrawDeposit } from './deposit';
import { integrityStatusOf, standingOf } from './application';
import { BoxMasterApplyView } from './BoxMasterApplyView';
import { BoxMasterCenteInfo } from './BoxMasterCenteInfo';

/** The application to sell cases, or the owner's overview. */
export default function BoxMasterCenter() {
  const t = useTexts();
  const owner = useOwner();
  return (
    <ArtPage title={t('box_Owner_Center')}>
      {owner ? <Centre /> : <CommonLoginEmptyView title={t('box_please_login')} clickLogin={() => Router.login()} />}
    </ArtPage>
  );
}

function Centre() {
  const page = usePage();
  const key = stepKey(useOwner());
  const storedStep = useStored(key);
  const integrity = useApiQuery(getIntegrityInfo, undefined, { empty: {} as IntegrityInfo });
  const master = useApiQuery(getBoxMaster, undefined, { empty: {} });
  const [isNew, setNew] = useState(false);

  const pay = useAction(() => payDeposit(page, CashDeskType.caseOwnerDeposit));
  const cashOut = useAction(async () => {
    const reason = await withdrawDeposit();
    if (reason) stop(reason);
  });
  const apply = useAction(async () => {
    await callApi(applyAsBoxMaster, {});
    editResponse(getBoxMaster, undefined, (info) => ({ ...info, Status: 100 }));
    setNew(true);
  });

  const failure = integrity.failure ?? master.failure;
  if (failure) return <FailedView failure={failure} />;
  if (!integrity.data || !master.data) return <PageLoading />;

  const status = integrityStatusOf(integrity.data);
  const { isOwner, isPaid, step } = standingOf(status, master.data, storedStep);
  if (isOwner && status === 'ENABLED') return <BoxMasterCenteInfo showTips={isNew} boxMasteInfo={master.data} />;
  return (
    <BoxMasterApplyView
      step={step}
      showPaydeposit={!isPaid}
      owner={isOwner ? master.data : undefined}
      integrityPayStatus={status}
      isBusy={pay.isBusy || cashOut.isBusy || apply.isBusy}
      onIntegrity={() => openIntegrityInfoStausPage(page, integrity.data ?? null)}
      onMove={(by) => stored.set(key, step + by)}
      onPay={() => void pay.run()}
      onCashOut={() => void cashOut.run()}
      onApply={() => void apply.run()}
    />
  );
}
