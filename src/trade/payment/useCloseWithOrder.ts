import { isEmpty } from '@/core/helpers/checks';
import { useEvent } from '@/core/events';
import { Router, useScreenKey } from '@/core/navigation/router';

/** Closes a confirmation once its order exists, paid or not: the same listings can't be ordered again. */
export function useCloseWithOrder(): void {
  const key = useScreenKey();
  const leaveSoon = () => void setTimeout(() => Router.close(key), 1000);
  useEvent('OrderPayCanceled', (orderIds) => void (isEmpty(orderIds) || leaveSoon()));
  useEvent('OrderPayFailed', leaveSoon);
  // The desk of a paid batch may also close by the browser's back button or a tap on the offers' card.
  useEvent(
    'needSendOfferNoti',
    ({ isBatch }) => void (isBatch && Router.whenClosed('/CashDeskView', () => Router.close(key))),
  );
}
