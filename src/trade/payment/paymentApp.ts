import { hasAlipay, pay } from '@/platform/alipay';
import { askOutsidePage, isOutsidePage } from '@/core/navigation/outsidePages';
import { t } from '@/core/i18n/texts';

/** The result from the payment app. It doesn't prove that anything was paid: only the server knows. */
export interface PaymentResult {
  /** `PAID`, `CANCELLED` or `REFUSED`. Any other value, such as an empty one, means that the result is unknown. */
  resultStatus: string;
  /** A message to the user. */
  memo: string;
}

export const PAID = '9000';
export const CANCELLED = '6001';
const REFUSED = '4000';
export const saysPaid = ({ resultStatus }: PaymentResult): boolean => resultStatus === PAID;
export const saysUnpaid = ({ resultStatus }: PaymentResult): boolean => [CANCELLED, REFUSED].includes(resultStatus);

/** Opens the payment app with the server's order string. Resolves when the user is back. */
export async function aliPay(order: string): Promise<PaymentResult> {
  const isPlayed = isOutsidePage(order);
  if (!isPlayed && !hasAlipay) return { resultStatus: REFUSED, memo: t('no_payment_app') };
  const visit = isPlayed
    ? askOutsidePage(order, t('pay_way_alipay')).then((said) => said ?? { resultStatus: CANCELLED })
    : pay(order);
  const result = (await visit.catch(() => undefined)) as Partial<PaymentResult> | undefined;
  return { resultStatus: String(result?.resultStatus ?? ''), memo: result?.memo ?? '' };
}
