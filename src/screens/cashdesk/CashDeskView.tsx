import { useEffect, useState, useSyncExternalStore } from 'react';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { useParams, useScreenKey } from '@/core/navigation/router';
import type { CashDeskParams } from '@/trade/payment/payable';
import { CashDeskLoadingModal } from './CashDeskLoadingModal';
import { buttonsOf } from './payment/buttons';
import { Desk } from './payment/Desk';
import { PayFailedModal, PaySuccessModal, PayUnfinishedModal, PayUnsureModal } from './results';
import { CashDesk } from './sheet/CashDesk';

/** The cash desk. When it is opened again while it is in front, it starts over. */
export default function CashDeskView() {
  const params = useParams('/CashDeskView');
  const [opened, setOpened] = useState({ params, count: 0 });
  if (opened.params !== params) setOpened({ params, count: opened.count + 1 });
  return <OpenDesk key={opened.count} params={opened.params} />;
}

function OpenDesk({ params }: { params: CashDeskParams }) {
  const t = useTexts();
  const deskKey = useScreenKey();
  const [desk] = useState(() => new Desk(params, deskKey));
  const buttons = buttonsOf(desk);
  const { step, isClosed, success } = useSyncExternalStore(desk.subscribe, () => desk.shown);
  // This doesn't stop the payment.
  useEffect(() => desk.leave, [desk]);
  useEvent('dismissCashDesk', desk.leave);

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
        <PayUnsureModal
          text={desk.textOf('pay_unsure')}
          lookClick={buttons.lookClick}
          laterClick={buttons.laterClick}
        />
      );
    case 'earlier':
      return (
        <PayUnsureModal
          text={desk.textOf('pay_earlier')}
          other={{ title: t('pay_anyway'), onPress: () => void buttons.payAnyway() }}
          lookClick={buttons.lookAtEarlier}
          laterClick={buttons.stayAtSheet}
        />
      );
    default:
      return <CashDeskLoadingModal key={step} onLeave={desk.leave} />;
  }
}
