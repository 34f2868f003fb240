import { toMoney } from '@/core/helpers/money';
import { t } from '@/core/i18n/texts';
import { showFailure } from '@/core/net/actions';
import { reload } from '@/core/net/reload';
import type { PaymentKey } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { checkPayment } from '@/trade/payment/followPayments';
import { findOverlaps, wasPaid } from '@/trade/payment/openPayments';
import { requestOf } from './businesses';
import type { Desk } from './Desk';
import { isChanged } from './send';

/** Asks the server, before anything is sent. Returns what to do instead of paying. `same`: earlier payments for the same. */
export async function findObstacle(desk: Desk, same: PaymentKey[]): Promise<(() => unknown) | undefined> {
  // The money of an earlier visit to the payment app may have arrived since, or may still do so.
  const others = findOverlaps(desk.purpose, 'late', 'unlikely');
  const [obstacle] = await Promise.all([checkDue(desk), ...others.map(checkPayment)]);
  if (same.some(wasPaid)) return () => desk.close();
  return desk.earlier && !desk.ignoresEarlier ? () => desk.go('earlier') : obstacle;
}

/** Some sums grow while the desk is open. A request that names none would pay more than was shown. */
async function checkDue(desk: Desk): Promise<(() => unknown) | undefined> {
  const { askDue, money } = desk.params;
  try {
    if (!askDue || toMoney(await askDue()) === toMoney(money)) return undefined;
  } catch (error) {
    return () => showRefusal(desk, error);
  }
  return () => {
    // No request has changed anything, and the page below would offer the old sum again.
    reload();
    closeAsChanged(desk, t('due_changed'));
  };
}

/** Nothing was paid. */
export function showRefusal(desk: Desk, error: unknown): void {
  const tap = desk.tap!;
  if (!desk.go('sheet')) return undefined;
  if (!isChanged(error)) return showFailure(error);
  closeAsChanged(desk, error.message);
  return requestOf(desk.params, tap.orderIds).gone?.(tap);
}

/** What the desk is for was sold, or costs something else by now. */
function closeAsChanged(desk: Desk, errorMsg: string): void {
  desk.closeOthersLater('gone');
  if (desk.params.isFromOrder && !desk.isClosed) return desk.close(['/OrderPayfail', { errorMsg }]);
  desk.close();
  return ToastUtil.showText(errorMsg);
}
