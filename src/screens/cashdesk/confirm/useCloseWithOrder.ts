import { isEmpty } from '@/core/helpers/checks';
import { useEvent } from '@/core/events';
import { Router, useScreenKey } from '@/core/navigation/router';

/** Closes a confirmation once its order exists, paid or not: the same listings can't be ordered again. */
export function useCloseWithOrder(): void {
  const key = useScreenKey();
  const leaveSoon = () => void setTimeout(() => Router.close(key), 1000);
  useEvent('OrderPayCanceled', (orderIds) => void (isEmpty(orderIds) || leaveSoon()));
  useEvent('OrderPayFailed', leaveSoon);
  // A paid batch can be left without the desk's own button: by the browser's back button, or by the card of its offers.
  useEvent(
    'needSendOfferNoti',
    ({ isBatch }) => void (isBatch && Router.whenClosed('/CashDeskView', () => Router.close(key))),
  );
}
