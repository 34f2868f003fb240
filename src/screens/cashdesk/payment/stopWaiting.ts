import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { forgetPayment, keepWaiting } from '@/trade/payment/followPayments';
import type { Desk } from './Desk';
import { pageAfter } from './exits';
import { mayPayAtOnce } from './send';

/** Offered after a long wait. The payment itself goes on: a dialog says so, unless nothing can have been paid yet. */
export function stopWaiting(desk: Desk): void {
  const { state, paymentKey } = desk;
  const isSending = state === 'sending';
  if (state === 'preparing' || (isSending && !mayPayAtOnce(desk.tap!))) {
    // The payment app hasn't opened.
    if (!desk.go('sheet')) return undefined;
    ToastUtil.showLongText(t('pay_unreached', { place: t(desk.business.place.title) }));
    // The opener hears how the request has ended.
    if (isSending) return desk.close(pageAfter(desk.params, 'unpaid', desk.orderIds));
    forgetPayment(paymentKey);
    return desk.closeAndTell('unpaid');
  }
  if (!isSending) keepWaiting(paymentKey);
  return desk.showQuestion();
}
