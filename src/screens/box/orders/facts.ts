import type { LookUp, TextKey } from '@/core/i18n/texts';
import { money } from '@/core/helpers/money';
import type { OrderDetailRow } from '@/trade/orders/OrderDetailView';
import { CaseOrderState, CaseRole, type BoxOrderRecord } from '../api';

/** The details of an order in groups, for its buyer or the owner of the cases. */
export function factsOf(order: BoxOrderRecord, role: CaseRole, t: LookUp): OrderDetailRow[][] {
  const row = (key: TextKey, value: string, header?: string): OrderDetailRow => ({
    name: `${t(key)}${t('colon')}`,
    value,
    header,
  });
  const state = order.Status;
  const isUnpaid = state === CaseOrderState.unpaid || state === CaseOrderState.cancelled;
  const isBuyer = role === CaseRole.buyer;
  const buyer = [order.BuyerSteamNickName, order.BuyerSteamPicture] as const;
  return [
    [row('order_trade_type', t('open_box_online'))],
    isBuyer ? [row('receive_account', ...buyer)] : [],
    [
      row('order_num', order.OrderNum),
      row('place_order_time', order.CreateTime),
      ...(order.PayType ? [row('pay_type', order.PayType)] : []),
      row('box_pre_price', money(order.UnitPrice)),
      row('sy_buycount', String(order.TotalCount)),
      row(isUnpaid ? 'box_order_expect_pay' : 'actual_payment', money(order.TotalMoney)),
    ],
    isBuyer ? [row('seller', order.SellerSteamNickName, order.SellerSteamPicture)] : [row('buyer', ...buyer)],
  ].filter((group) => group.length > 0);
}
