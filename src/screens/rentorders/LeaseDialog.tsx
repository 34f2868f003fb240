import { sameId } from '@/core/helpers/sameId';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import type { RentOrderRecord } from '@/core/api/rentOrders';
import { compareMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { alertOf, type LeaseActionName, type LeaseQuestion } from './alerts';
import type { BreachPenaltyRecord } from './api';
import { BoughtOutSheet, BuyOutDialog, GoBackDialog, GoBackSureDialog, OrderBreachDialog } from './dialogs';
import { payBuyOut, payPenalty, type BuyOut } from './payments';

interface LeaseDialogProps {
  question: LeaseQuestion;
  /** Opens another dialog instead of this one; `undefined` closes it. */
  ask: (question: LeaseQuestion | undefined) => void;
  run: (action: LeaseActionName) => void;
  isBusy: boolean;
  order: RentOrderRecord;
  buyOut: BuyOut | undefined;
  penalty: BreachPenaltyRecord | undefined;
}

/** The dialog that is open on the page of a lease. */
export function LeaseDialog({ question, ask, run, isBusy, order, buyOut, penalty }: LeaseDialogProps) {
  const page = usePage();
  const t = useTexts();
  const close = () => ask(undefined);
  const closeAnd = (action: LeaseActionName | undefined) => () => {
    close();
    if (action) run(action);
  };
  const alert = alertOf(question);
  if (alert)
    return (
      <CommonAlert
        visible
        title={alert.title && t(alert.title)}
        message={alert.message && t(alert.message)}
        sunMessage={alert.note && t(alert.note)}
        cancel={alert.cancel && t(alert.cancel)}
        cancelClick={closeAnd(alert.otherwise)}
        sure={t(alert.sure)}
        sureClick={closeAnd(alert.does)}
        closeClick={close}
        showClose={alert.showsClose}
      />
    );
  if (question === 'buyOut' && buyOut)
    return (
      <BuyOutDialog
        sums={buyOut}
        kept={order.Deposits}
        onClose={close}
        onBuy={() => {
          const isFree = compareMoney(buyOut.total, 0) <= 0;
          ask(!isFree ? undefined : sameId(order.DepositsType, 301) ? 'buyForFreeOnCredit' : 'buyForFree');
          if (!isFree) void payBuyOut(page, order, buyOut);
        }}
      />
    );
  if (question === 'bought') return <BoughtOutSheet onClose={close} />;
  if (question === 'goBack')
    return <GoBackDialog lastTime={order.RentExpire ?? ''} sureClick={closeAnd('checkTradable')} closeClick={close} />;
  if (question === 'goBackSure')
    return (
      <GoBackSureDialog
        lastTime={order.RentExpire ?? ''}
        isBusy={isBusy}
        sureClick={() => run('giveBack')}
        cancelClick={close}
      />
    );
  if (question === 'breach' && penalty)
    return (
      <OrderBreachDialog
        breachInfo={penalty}
        sureClick={() => {
          close();
          void payPenalty(page, order, penalty);
        }}
        cancelClick={close}
      />
    );
  return null;
}
