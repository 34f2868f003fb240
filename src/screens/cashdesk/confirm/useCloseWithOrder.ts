import { isEmpty } from '@/core/checks';
import { useEvent } from '@/core/events';
import { Router, useScreenKey } from '@/shell/router';

/** Closes a confirmation once its order exists and was left unpaid: the same listings can't be ordered again. */
export function useCloseWithOrder(): void {
  const key = useScreenKey();
  const leaveSoon = () => void setTimeout(() => Router.close(key), 1000);
  useEvent('OrderPayCanceled', (orderIds) => void (isEmpty(orderIds) || leaveSoon()));
  useEvent('OrderPayFailed', leaveSoon);
}
