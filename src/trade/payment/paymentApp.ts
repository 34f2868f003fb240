import { hasAlipay, pay } from '@/platform/alipay';
import { askOutsidePage, isOutsidePage } from '@/core/navigation/outsidePages';
import { t } from '@/core/i18n/texts';

/** The payment app's result. "9000": it reports a payment. Anything else doesn't mean that nothing was paid. */
export interface PaymentResult {
  resultStatus: string;
  /** The app's message to the user. */
  memo: string;
}

/** Opens the payment app with the server's order string, and resolves when the user is back. */
export async function aliPay(order: string): Promise<PaymentResult> {
  const isPlayed = isOutsidePage(order);
  if (!isPlayed && !hasAlipay) return { resultStatus: '', memo: t('no_payment_app') };
  const result = (await (isPlayed ? askOutsidePage(order, t('pay_way_alipay')) : pay(order)).catch(() => undefined)) as
    Partial<PaymentResult> | undefined;
  return { resultStatus: String(result?.resultStatus ?? ''), memo: result?.memo ?? '' };
}
