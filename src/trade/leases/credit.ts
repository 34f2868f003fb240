import { PayType } from '@/core/api/payments';
import type { LeaseSecurity } from '@/core/api/rentOrders';
import { frontPage } from '@/core/navigation/page';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import { TradeType } from '@/core/api/orders';
import { stored } from '@/core/store';
import { pageOfOrder } from '@/trade/orders/openOrder';
import { beginPayment, forgetPayment, leavePaymentApp } from '@/trade/payment/followPayments';
import { findPayments } from '@/trade/payment/openPayments';
import { aliPay, CANCELLED } from '@/trade/payment/paymentApp';
import { getContractState, payRentOrders } from './api';

interface CreditEnd {
  /** The payment app has confirmed the renter's credit. */
  isPaid: boolean;
  /** The seconds within which the contract has to be signed. */
  signWithin?: number;
}

/**
 * Rents on credit: the payment app confirms that the renter's credit replaces the deposit. Resolves when that has
 * ended, successfully or not. Only throws if the payment app couldn't be opened. The order exists anyway, and can be
 * paid on its page.
 */
export async function payOnCredit(orderId: string, DepositsType: LeaseSecurity | number = 301): Promise<CreditEnd> {
  const page = frontPage();
  const { OrderId, ActionParam } =
    (await callApi(payRentOrders, {
      DepositsType,
      OrderIds: [orderId],
      PayType: PayType.alipay,
      PayScene: 4,
      ReturnUrl: '',
    })) ?? {};
  if (!OrderId) throw emptyResponse();
  // The system may close this app while the payment app is in front, and the result may come after this has given up.
  let isWaiting = true;
  const orderIds = [orderId];
  const place = { title: 'mine_rent_list', page: ['/OrderRentListController', { roleType: 1 }] } as const;
  const order = pageOfOrder({ orderIds, tradeKind: TradeType.rent });
  // If the user has left the page, a toast links to the order, since a contract has to be signed in time.
  const isShown = () => isWaiting && page.isInFront();
  const key = beginPayment({ orderIds }, { payOrderId: OrderId, place, order }, isShown);
  const result = ActionParam ? await aliPay(ActionParam) : { resultStatus: CANCELLED, memo: '' };
  if (result.memo) ToastUtil.showText(result.memo);
  return ToastUtil.showLoading(async () => {
    await leavePaymentApp(key, result);
    isWaiting = false;
    if (stored.get(key)?.state !== 'paid') {
      if (!ActionParam) throw emptyResponse();
      return { isPaid: false };
    }
    // No money was moved, so the results of earlier attempts don't matter any more.
    findPayments({ orderIds }, 'late', 'unpaid').forEach(forgetPayment);
    const contract = await callApi(getContractState, { orderId }, { quiet: true }).catch(() => null);
    const isToSign = contract?.WaitSignRentBrokerageContract === true;
    return {
      isPaid: true,
      ...(isToSign && { signWithin: contract.SignRentBrokerageContractExceptionTime || 0 }),
    };
  });
}
