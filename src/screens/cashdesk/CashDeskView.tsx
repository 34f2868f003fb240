import { useEffect, useState, useSyncExternalStore } from 'react';
import { useEvent } from '@/core/events';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import type { CashDeskParams } from '@/trade/payment/payable';
import { CashDeskLoadingModal } from './CashDeskLoadingModal';
import { buttonsOf } from './payment/buttons';
import { Desk } from './payment/Desk';
import { PayFailedModal, PaySuccessModal, PayUnfinishedModal, PayPendingModal } from './results';
import { CashDesk } from './sheet/CashDesk';

/** The cash desk. New route parameters start it over. */
export default function CashDeskView() {
  const params = useParams('/CashDeskView');
  const [opened, setOpened] = useState({ params, count: 0 });
  if (opened.params !== params) setOpened({ params, count: opened.count + 1 });
  return <OpenDesk key={opened.count} params={opened.params} />;
}

function OpenDesk({ params }: { params: CashDeskParams }) {
  const t = useTexts();
  const page = usePage();
  const [desk] = useState(() => new Desk(params, page.key));
  const buttons = buttonsOf(desk);
  const { step, isClosed, success } = useSyncExternalStore(desk.subscribe, () => desk.shown);
  // Unmounting doesn't stop a payment that has been sent.
  useEffect(() => desk.unmount, [desk]);
  useEvent('dismissCashDesk', desk.leave);

  const place = t(desk.place.title as TextKey);
  if (isClosed) return null;
  if (success) return <PaySuccessModal success={success} sureClick={buttons.sureClick} />;
  switch (step) {
    case 'sheet':
    case 'preparing':
    case 'sending':
      return (
        <>
          <CashDesk desk={desk} pay={buttons.pay} />
          {step !== 'sheet' && <CashDeskLoadingModal onLeave={desk.leave} />}
        </>
      );
    case 'late':
    case 'unpaid':
      return (
        <PayUnfinishedModal
          isAsked={step === 'late'}
          completedPayClick={buttons.completedPayClick}
          continuePayClick={buttons.continuePayClick}
          cancelPayClick={buttons.cancelPayClick}
        />
      );
    case 'failed':
      return <PayFailedModal closeClick={buttons.cancelPayClick} goToDetailClick={buttons.goToDetailClick} />;
    case 'pending':
      return (
        <PayPendingModal
          text={t('pay_pending', { place })}
          lookClick={buttons.lookClick}
          laterClick={buttons.laterClick}
        />
      );
    case 'earlier':
      return (
        <PayPendingModal
          text={t('pay_earlier', { place })}
          other={{ title: t('pay_anyway'), onPress: () => void buttons.payAnyway() }}
          lookClick={buttons.lookAtEarlier}
          laterClick={buttons.stayAtSheet}
        />
      );
    default:
      return <CashDeskLoadingModal key={step} onLeave={desk.leave} />;
  }
}
