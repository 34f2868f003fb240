import { useEffect, useState, useSyncExternalStore } from 'react';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { useParams, useScreenKey } from '@/core/navigation/router';
import type { CashDeskParams } from '@/trade/payment/payable';
import { CashDeskLoadingModal } from './CashDeskLoadingModal';
import { isSpinner } from './payment/machine';
import { Payment } from './payment/Payment';
import { PayFailedModal, PaySuccessModal, PayUnfinishedModal, PayUnsureModal } from './results';
import { CashDesk } from './sheet/CashDesk';

/** The cash desk. When the navigation returns to it with other parameters, it starts over. */
export default function CashDeskView() {
  const params = useParams('/CashDeskView');
  const [opened, setOpened] = useState({ params, count: 0 });
  if (opened.params !== params) setOpened({ params, count: opened.count + 1 });
  return <Desk key={opened.count} params={opened.params} />;
}

function Desk({ params }: { params: CashDeskParams }) {
  const t = useTexts();
  const deskKey = useScreenKey();
  const [payment] = useState(() => new Payment(params, deskKey));
  const { isSheet, overlay, success } = useSyncExternalStore(payment.subscribe, () => payment.shown);
  const round = useSyncExternalStore(payment.subscribe, () => payment.round);
  // This doesn't stop the payment.
  useEffect(() => payment.abandon, [payment]);
  useEffect(() => payment.watchEarlier(), [payment]);
  useEvent('dismissCashDesk', payment.dismiss);

  const place = t(payment.placeOf(overlay).title);
  return (
    <>
      {isSheet && <CashDesk key={round} payment={payment} />}
      {isSpinner(overlay) && <CashDeskLoadingModal key={overlay} onLeave={payment.stopWaiting} />}
      {(overlay === 'unfinished' || overlay === 'waiting') && (
        <PayUnfinishedModal
          isAsked={overlay === 'waiting'}
          completedPayClick={payment.completedPayClick}
          continuePayClick={payment.continuePayClick}
          cancelPayClick={payment.cancelPayClick}
        />
      )}
      {overlay === 'failed' && (
        <PayFailedModal closeClick={payment.cancelPayClick} goToDetailClick={payment.goToDetailClick} />
      )}
      {(overlay === 'unsure' || overlay === 'unanswered') && (
        <PayUnsureModal
          text={t(overlay === 'unsure' ? 'pay_unsure' : 'pay_unanswered', { place })}
          other={overlay === 'unsure' ? { title: t('ask_again'), onPress: payment.askAgain } : undefined}
          lookClick={payment.lookClick}
          laterClick={payment.laterClick}
        />
      )}
      {overlay === 'earlier' && (
        <PayUnsureModal
          text={t('pay_earlier', { place })}
          other={{ title: t('pay_anyway'), onPress: () => void payment.payAnyway() }}
          lookClick={payment.lookAtEarlier}
          laterClick={payment.stayAtSheet}
        />
      )}
      {success && <PaySuccessModal success={success} sureClick={payment.sureClick} />}
    </>
  );
}
