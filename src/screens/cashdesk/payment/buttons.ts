import { withTimeout } from '@/core/helpers/withTimeout';
import { t } from '@/core/i18n/texts';
import { openAbove } from '@/core/navigation/leaving';
import type { StoredPage } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { checkPayment, keepWaiting } from '@/trade/payment/followPayments';
import { updatePayment } from '@/trade/payment/openPayments';
import type { Choice } from './business';
import type { Desk } from './Desk';
import { pay } from './Payment';

/** Handlers for the buttons of the payment sheet and the dialogs. */
export function buttonsOf(desk: Desk) {
  /** Opens the sheet again, to pay for the order if it exists by now. */
  const reopenSheet = () => {
    desk.ignoresEarlier = true;
    desk.show('sheet');
  };
  const lookAt = (page: StoredPage | undefined) => {
    desk.leave();
    if (page) openAbove(page);
  };

  return {
    pay: (choice: Choice) => pay(desk, choice),
    /** The user says that they have paid: the payment counts as pending, unless the order has expired. */
    completedPayClick: (): Promise<void> => {
      const text = t('syt_sure_order_tip');
      ToastUtil.showText(text);
      keepWaiting(desk.paymentKey);
      const expired = Promise.resolve(desk.business.hasExpired?.(desk.orderIds));
      const checked = Promise.all([withTimeout(expired), checkPayment(desk.paymentKey)]).finally(() =>
        ToastUtil.hideText(text),
      );
      return desk.waitFor(checked, ([hasExpired]) => {
        if (!hasExpired) return desk.showState();
        updatePayment(desk.paymentKey, { state: 'unpaid' });
        desk.show('failed');
      });
    },
    continuePayClick: reopenSheet,
    cancelPayClick: () => desk.finish('unpaid'),
    goToDetailClick: () => lookAt(desk.orderPage),
    /** Closes the dialog after a success. */
    sureClick: () => desk.finish('paid'),

    // Buttons of the dialog for a pending payment.
    lookClick: () => {
      desk.finish('pending');
      openAbove(desk.orderPage ?? desk.business.place.page);
    },
    laterClick: () => desk.finish('pending'),

    // Buttons of the dialog for an earlier payment that may still arrive.
    payAnyway: (): Promise<void> => {
      reopenSheet();
      return pay(desk, desk.tap!);
    },
    lookAtEarlier: () => lookAt(desk.earlier?.order ?? desk.place.page),
    stayAtSheet: () => void desk.show('sheet'),
  };
}
