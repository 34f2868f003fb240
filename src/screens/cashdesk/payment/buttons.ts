import { briefly } from '@/core/helpers/briefly';
import { t } from '@/core/i18n/texts';
import { openAbove } from '@/core/navigation/leaving';
import type { StoredPage } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { pageOfOwn } from '@/trade/orders/ownOrder';
import { checkPayment, findBought, keepWaiting } from '@/trade/payment/followPayments';
import { updatePayment } from '@/trade/payment/openPayments';
import type { Desk } from './Desk';
import { pageAfter, pageOf } from './exits';
import { pay } from './Payment';
import { listOf, type Choice } from './payRequests';
import { places } from './places';
import { stopWaiting } from './stopWaiting';

/** What the buttons of the cash desk do: that of the sheet, that of the spinner, and those of the dialogs. */
export function buttonsOf(desk: Desk) {
  const askServer = () => checkPayment(desk.paymentKey);
  const reopenSheet = () => {
    desk.ignoresEarlier = true;
    desk.go('sheet');
  };
  const lookAt = (page: StoredPage | undefined) => {
    desk.close();
    if (page) openAbove(page);
  };

  return {
    pay: (choice: Choice) => pay(desk, choice),
    stopWaiting: () => stopWaiting(desk),

    /** "I have paid." Then the money is on its way, unless the order has run out. */
    completedPayClick: (): Promise<void> => {
      const text = t('syt_sure_order_tip');
      ToastUtil.showText(text);
      keepWaiting(desk.paymentKey);
      const expired = Promise.resolve(desk.business.hasExpired?.(desk.orderIds));
      const checked = Promise.all([briefly(expired), askServer()]).finally(() => ToastUtil.hideText(text));
      return desk.waitFor(checked, ([hasExpired]) => {
        if (!hasExpired) return desk.showQuestion();
        updatePayment(desk.paymentKey, { state: 'unlikely' });
        desk.go('expired');
      });
    },
    /** "Check again", for a payment that nobody has confirmed yet. */
    askAgain: () => desk.waitFor(askServer(), desk.showQuestion),
    /** Opens the sheet again, for what exists by now. */
    continuePayClick: () => desk.waitFor(askServer(), reopenSheet),
    cancelPayClick: () => desk.closeAndTell('unpaid'),
    /** "Got it": the payment will be confirmed later. */
    laterClick: () => desk.closeAndTell('unsure'),
    /** Closes the dialog of a success. */
    sureClick: () => desk.close(pageAfter(desk.params, 'paid', desk.orderIds)),
    goToDetailClick: () => lookAt(pageOf(desk.params, desk.orderIds)),

    /** Opens the order where there is one, or else the list that will show it. */
    lookClick: (): Promise<void> => {
      const { place } = desk.business;
      const order = pageOf(desk.params, desk.orderIds);
      // An offer has bought what its seller has agreed to since. Cases and rented accounts aren't among the purchases.
      const listings = desk.purpose.buys ?? (place === places.offers ? listOf(desk.params.goodsNums) : []);
      const bought = order ? Promise.resolve([]) : findBought(listings);
      return desk.waitFor(bought, (orders = []) => {
        const isHere = !desk.isClosed;
        desk.closeAndTell('unsure');
        if (isHere) openAbove(order ?? pageOfOwn(orders) ?? place.page);
      });
    },

    // The money of an earlier payment may still come.
    payAnyway: (): Promise<void> => {
      reopenSheet();
      return pay(desk, desk.tap!);
    },
    lookAtEarlier: () => lookAt(desk.earlier?.order ?? desk.placeOf('earlier').page),
    stayAtSheet: () => void desk.go('sheet'),
  };
}
