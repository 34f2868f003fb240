import { useEffect, useState, useSyncExternalStore } from 'react';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { useParams, useScreenKey } from '@/core/navigation/router';
import type { CashDeskParams } from '@/trade/payment/payable';
import { CashDeskLoadingModal } from './CashDeskLoadingModal';
import { buttonsOf } from './payment/buttons';
import { Desk } from './payment/Desk';
import { isSpinner } from './payment/machine';
import { watchEarlier } from './payment/watchEarlier';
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
  const { isSheet, overlay, success } = useSyncExternalStore(desk.subscribe, () => desk.shown);
  const round = useSyncExternalStore(desk.subscribe, () => desk.round);
  // This doesn't stop the payment.
  useEffect(() => desk.abandon, [desk]);
  useEffect(() => watchEarlier(desk), [desk]);
  useEvent('dismissCashDesk', desk.dismiss);

  const place = t(desk.placeOf(overlay).title);
  return (
    <>
      {isSheet && <CashDesk key={round} desk={desk} pay={buttons.pay} />}
      {isSpinner(overlay) && <CashDeskLoadingModal key={overlay} onLeave={buttons.stopWaiting} />}
      {(overlay === 'unfinished' || overlay === 'waiting') && (
        <PayUnfinishedModal
          isAsked={overlay === 'waiting'}
          completedPayClick={buttons.completedPayClick}
          continuePayClick={buttons.continuePayClick}
          cancelPayClick={buttons.cancelPayClick}
        />
      )}
      {overlay === 'failed' && (
        <PayFailedModal closeClick={buttons.cancelPayClick} goToDetailClick={buttons.goToDetailClick} />
      )}
      {(overlay === 'unsure' || overlay === 'unanswered') && (
        <PayUnsureModal
          text={t(overlay === 'unsure' ? 'pay_unsure' : 'pay_unanswered', { place })}
          other={overlay === 'unsure' ? { title: t('ask_again'), onPress: buttons.askAgain } : undefined}
          lookClick={buttons.lookClick}
          laterClick={buttons.laterClick}
        />
      )}
      {overlay === 'earlier' && (
        <PayUnsureModal
          text={t('pay_earlier', { place })}
          other={{ title: t('pay_anyway'), onPress: () => void buttons.payAnyway() }}
          lookClick={buttons.lookAtEarlier}
          laterClick={buttons.stayAtSheet}
        />
      )}
      {success && <PaySuccessModal success={success} sureClick={buttons.sureClick} />}
    </>
  );
}
