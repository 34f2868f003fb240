import { isSentByBuyer, OrderState, type OrderRecord } from '@/core/api/orders';
import { type LookUp, t as defaultT, type TextKey } from '@/core/i18n/texts';
import { sentBySeller } from '@/trade/orders/ownOrder';
import type { SupplyResult } from '@/trade/supply/api';

/** What the user reads after a supply, and where its button leads. */
export interface Outcome {
  title: TextKey;
  message: string;
  button: TextKey;
  /** The Steam offers to be sent, or the order that waits for its buyer's offer. Without it, the user chooses again. */
  next?: { send: string[] } | { see: string } | 'leave';
}

export interface SupplyEnd {
  result: SupplyResult;
  /** A bond was paid for it. */
  hadBond: boolean;
  /** For the Steam offers; 0 while that is unknown. */
  minutes: number;
}

/** How many items have gone to buyers. Each has an order. */
export const suppliedIn = ({ SuccessCount, OrderIds, PreSaleOrderIds }: SupplyResult): number =>
  SuccessCount || (OrderIds?.length ?? 0) + (PreSaleOrderIds?.length ?? 0);

/** What a lost response has said, by the sales that have come of it: their offers still have to go out. */
export function resultOf(sales: readonly OrderRecord[], count: number): SupplyResult {
  const numbersOf = (some: readonly OrderRecord[]) => some.map(({ OrderNo }) => OrderNo);
  // What the platform delivers by itself waits for nobody.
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

/** Items for one buyer: the Steam offer of either side follows, or nothing before the cool-down is over. */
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

/** The numbers are shown before the offer is sent. */
export const isListed = ({ result, hadBond }: Pick<SupplyEnd, 'result' | 'hadBond'>): boolean =>
  hadBond || !!result.IsFreePay;

/** Items for several buyers. */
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
