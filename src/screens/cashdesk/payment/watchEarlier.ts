import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { findSame, wasPaid } from '@/trade/payment/openPayments';
import type { Desk } from './Desk';

/** Closes the question, and after a success the sheet, once an earlier payment for the same thing has ended. Returns how to stop it. */
export function watchEarlier(desk: Desk): () => void {
  // It may have ended while the user recharged for this one.
  if (desk.params.earlier?.some(wasPaid)) desk.close();
  return stored.listen((changed, isElsewhere) => {
    const ended = findSame(desk.purpose, 'paid', 'failed').find((key) => key === changed);
    if (!ended) return;
    const isPaid = stored.get(ended)?.state === 'paid';
    // A payment of this desk comes first: it shows its own success.
    setTimeout(() => {
      if (desk.isClosed || !(desk.state === 'earlier' || (desk.state === 'sheet' && isPaid))) return;
      desk.close();
      // The browser tab that has paid tells it only there.
      if (isElsewhere) ToastUtil.showLongText(t(isPaid ? 'sy_pay_success' : 'pay_failed'));
    });
  });
}
