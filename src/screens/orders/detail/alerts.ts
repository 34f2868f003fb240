import { OrderState, Role, TradeType, type OrderRecord } from '@/core/api/orders';
import type { TextKey } from '@/core/i18n/texts';
import { isPreSaleOrder } from '@/trade/orders/states';

type ActionName = 'remind' | 'cancel';

interface OrderAlert {
  title: TextKey;
  message: TextKey;
  sure: TextKey;
  cancel: TextKey;
  /** The action of each button, besides closing the alert. */
  does: ActionName;
  otherwise?: ActionName;
}

/** Instead of cancelling, the user can remind the other party. */
const cancelOrRemind = {
  title: 'co_cancel_order',
  cancel: 'co_cancel_order_cruel',
  sure: 'co_reminder_order',
  does: 'remind',
  otherwise: 'cancel',
} satisfies Omit<OrderAlert, 'message'>;

const forfeit = {
  title: 'co_cancel_order',
  cancel: 'or_pre_sale_cancel_think_more',
  sure: 'co_cancel_order',
  does: 'cancel',
} satisfies Omit<OrderAlert, 'message'>;

/** The questions of the cancel button. */
export const orderAlerts = {
  cancel: { ...cancelOrRemind, message: 'co_cancel_order_tip' },
  cancelCompensated: { ...cancelOrRemind, message: 'co_cancel_order_with_spb_tip' },
  cancelPreSale: { ...cancelOrRemind, message: 'sale_resell_cancel_tip' },
  forfeitDeposit: { ...forfeit, message: 'or_pre_sale_cancel_for_buyer' },
  forfeitBond: { ...forfeit, message: 'or_pre_sale_cancel_for_seler' },
} satisfies Record<string, OrderAlert>;

/** "reason" opens the dialog in which a seller gives a reason. */
export type Question = keyof typeof orderAlerts | 'reason';

/** The trade types whose cancellation takes a reason. Orders of a furnace take none. */
const withReason: readonly number[] = [TradeType.purchase, TradeType.gift, TradeType.supply];

export function cancelQuestion(order: OrderRecord, roleType: number, sellerCancel: boolean): Question {
  const isBuyer = Number(roleType) === Role.buyer;
  if (isPreSaleOrder(order)) {
    if (order.State !== OrderState.preSale) return 'cancelPreSale';
    return isBuyer ? 'forfeitDeposit' : 'forfeitBond';
  }
  if (sellerCancel && withReason.includes(order.TradeType)) return 'reason';
  return isBuyer && order.IsCompensation ? 'cancelCompensated' : 'cancel';
}
