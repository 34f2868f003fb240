import type { TextKey } from '@/core/i18n/texts';
import { Role, TradeType } from '@/core/api/orders';
import { pageOfOrder, type OrderPage } from '@/trade/orders/openOrder';
import type { MoneyFlowRecord } from './api';

/** The record types of the filter, by the server's numbers. */
export const flowTypes: readonly { key: number; title: TextKey }[] = [
  { key: 0, title: 'ob_all' },
  { key: 1, title: 'rechage' },
  { key: 2, title: 'wallet_withdraw' },
  { key: 4, title: 'wallet_flow_sale' },
  { key: 5, title: 'wallet_flow_rent' },
  { key: 6, title: 'os_rent_in' },
  { key: 7, title: 'wallet_flow_buy' },
  { key: 8, title: 'wallet_flow_request' },
  { key: 9, title: 'wallet_refund' },
  { key: 12, title: 'wallet_transfer_in' },
  { key: 13, title: 'wallet_transfer_out' },
  { key: 14, title: 'wallet_lock_amount' },
  { key: 15, title: 'wallet_modify_amount' },
  { key: 17, title: 'yajin' },
  { key: 18, title: 'wallet_compensate' },
];

/**
 * Toggles a record type. "All" (0) excludes the others, and is selected again when none is left. The result is in list
 * order.
 */
export function toggleType(chosen: readonly number[], key: number): number[] {
  if (key === 0) return [0];
  const rest = chosen.filter((each) => each !== 0 && each !== key);
  const next = chosen.includes(key) ? rest : [...rest, key];
  return next.length ? flowTypes.map((type) => type.key).filter((each) => next.includes(each)) : [0];
}

/** The page of the order behind a record. Some records have no order, and some orders no page. */
export function pageOfFlow({ SellType, OrderType, SerialNum, IsPreSale }: MoneyFlowRecord): OrderPage | undefined {
  if (!SellType) return undefined;
  const isSeller = SellType !== 2;
  // An agreed counter-offer for an item in its cool-down is a pre-sale.
  if (OrderType === TradeType.counterOffer && IsPreSale) {
    const roleType = isSeller ? Role.seller : Role.buyer;
    return ['/OrderBuyDetail', { orderId: SerialNum, roleType, orderType: OrderType }];
  }
  return pageOfOrder({ orderIds: [SerialNum], tradeKind: OrderType, isSeller });
}
