import { hasAlipay, pay } from '@/platform/alipay';
import { askOutsidePage, isOutsidePage } from '@/core/navigation/outsidePages';
import { t } from '@/core/i18n/texts';

/** How the payment app came back. "9000": it says that it was paid. Anything else says nothing about the money. */
export interface PaymentResult {
  resultStatus: string;
  /** The app's own words. */
  memo: string;
}

/** Opens the payment app with an order of the server, and waits until the user is back. */
export async function aliPay(order: string): Promise<PaymentResult> {
  const isPlayed = isOutsidePage(order);
  if (!isPlayed && !hasAlipay) return { resultStatus: '', memo: t('no_payment_app') };
  const result = (await (isPlayed ? askOutsidePage(order, t('pay_way_alipay')) : pay(order)).catch(() => undefined)) as
    Partial<PaymentResult> | undefined;
  return { resultStatus: String(result?.resultStatus ?? ''), memo: result?.memo ?? '' };
}
