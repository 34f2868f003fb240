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
  const { isSheet, over, success } = useSyncExternalStore(payment.subscribe, () => payment.shown);
  const round = useSyncExternalStore(payment.subscribe, () => payment.round);
  // This doesn't stop the payment.
  useEffect(() => payment.abandon, [payment]);
  useEffect(() => payment.watchEarlier(), [payment]);
  useEvent('dismissCashDesk', payment.dismiss);

  const place = t(payment.placeOf(over).title);
  return (
    <>
      {isSheet && <CashDesk key={round} payment={payment} />}
      {isSpinner(over) && <CashDeskLoadingModal key={over} onLeave={payment.leaveWaiting} />}
      {(over === 'unfinished' || over === 'waiting') && (
        <PayUnfinishedModal
          isAsked={over === 'waiting'}
          completedPayClick={payment.completedPayClick}
          continuePayClick={payment.continuePayClick}
          cancelPayClick={payment.cancelPayClick}
        />
      )}
      {over === 'failed' && (
        <PayFailedModal closeClick={payment.cancelPayClick} goToDetailClick={payment.goToDetailClick} />
      )}
      {(over === 'unsure' || over === 'unanswered') && (
        <PayUnsureModal
          text={t(over === 'unsure' ? 'pay_unsure' : 'pay_unanswered', { place })}
          other={over === 'unsure' ? { title: t('ask_again'), onPress: payment.askAgain } : undefined}
          lookClick={payment.lookClick}
          laterClick={payment.laterClick}
        />
      )}
      {over === 'earlier' && (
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
