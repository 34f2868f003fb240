import { isSentByBuyer, OrderState, type OrderRecord } from '@/core/api/orders';
import { type LookUp, t as defaultT, type TextKey } from '@/core/i18n/texts';
import { sentBySeller } from '@/trade/orders/ownOrder';
import type { SupplyResult } from '@/trade/supply/api';

/** The text after a supply, and the action of its button. */
export interface Outcome {
  title: TextKey;
  message: string;
  button: TextKey;
  /**
   * The orders whose Steam offers have to be sent, or the order that waits for the buyer's offer. Without it, the user
   * can select other items.
   */
  next?: { send: string[] } | { see: string } | 'leave';
}

export interface SupplyEnd {
  result: SupplyResult;
  /** The supply was paid with a bond. */
  hadBond: boolean;
  /** The time limit for the Steam offers; 0 while it is unknown. */
  minutes: number;
}

/** The number of supplied items. Each has an order. */
export const suppliedIn = ({ SuccessCount, OrderIds, PreSaleOrderIds }: SupplyResult): number =>
  SuccessCount || (OrderIds?.length ?? 0) + (PreSaleOrderIds?.length ?? 0);

/**
 * Rebuilds the result of a lost response from the sales that it has created, so that their Steam offers can still be
 * sent.
 */
export function resultOf(sales: readonly OrderRecord[], count: number): SupplyResult {
  const numbersOf = (some: readonly OrderRecord[]) => some.map(({ OrderNo }) => OrderNo);
  // Items that the platform delivers by itself need no Steam offer.
  const now = sales.filter(({ State, IsPurchasePreSale }) => State === OrderState.toSend && !IsPurchasePreSale);
  return {
    OrderIds: numbersOf(now),
    PreSaleOrderIds: numbersOf(sales.filter(({ IsPurchasePreSale }) => IsPurchasePreSale)),
    SuccessCount: sales.length,
    FailCount: Math.max(0, count - sales.length),
    ActionParam: '',
    SendOfferRole: now[0] && isSentByBuyer(now[0]) ? 1 : 2,
    IsFreePay: sales.some(({ IsQGFreePay }) => IsQGFreePay),
    NeedSendOfferOrder: sentBySeller(now),
  };
}

const countsOf = ({ result, minutes }: SupplyEnd) => ({
  done: suppliedIn(result),
  failed: result.FailCount ?? 0,
  later: result.PreSaleOrderIds?.length ?? 0,
  now: result.OrderIds?.length ?? 0,
  minutes,
});

const nothing = (t: LookUp): Outcome => ({
  title: 'supply_failed',
  message: t('supply_failed_tip'),
  button: 'i_know',
});

/** The outcome for a single buyer: one side sends the Steam offer now, or after the cool-down. */
export function outcomeForOne(end: SupplyEnd, t = defaultT): Outcome {
  const counts = countsOf(end);
  const now = end.result.OrderIds ?? [];
  const failures = counts.failed ? `${t('batch_result', counts)}\n\n` : '';
  if (!counts.done) return nothing(t);
  if (!now.length)
    return {
      title: 'sy_supplysuccess',
      message: t(counts.later ? 'supply_result_later' : 'batch_result', counts),
      button: 'i_know',
      next: 'leave',
    };
  if (end.result.SendOfferRole === 1)
    return {
      title: 'sy_wait_buyer_confirm',
      message: failures + t('sy_wait_buyer_confirm_tip'),
      button: 'os_receive_offer',
      next: { see: now[0]! },
    };
  return isListed(end)
    ? {
        title: 'sy_supplysuccess',
        message: t(counts.minutes ? 'supply_result' : 'batch_result_pre_sale', counts),
        button: 'go_send',
        next: { send: now },
      }
    : {
        title: 'os_send_offer',
        message: failures + t('sy_sendofferprompt'),
        button: 'os_send_offer',
        next: { send: now },
      };
}

/** Whether the dialog shows the numbers before the Steam offers are sent. */
export const isListed = ({ result, hadBond }: Pick<SupplyEnd, 'result' | 'hadBond'>): boolean =>
  hadBond || !!result.IsFreePay;

/** The outcome for several buyers. */
export function outcomeForMany(end: SupplyEnd, t = defaultT): Outcome {
  const counts = countsOf(end);
  const toSend = end.result.NeedSendOfferOrder ?? [];
  if (!counts.done) return nothing(t);
  const said = t(end.hadBond ? 'batch_result_pre_sale' : 'batch_result', counts);
  return toSend.length
    ? {
        title: 'os_send_offer',
        message: `${said}\n\n${t('batch_result_send')}`,
        button: 'os_send_offer',
        next: { send: toSend },
      }
    : { title: 'sy_supplysuccess', message: said, button: 'i_know', next: 'leave' };
}
