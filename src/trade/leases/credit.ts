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
  /** The contract has to be signed within so many seconds. */
  signWithin?: number;
}

/**
 * Rents on credit: the payment app confirms that the renter's credit stands in for the deposit. Resolves when that has ended, one way or
 * the other. Throws only when it couldn't begin; the order exists all the same, and its page can pay it.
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
  // The app may end while the other one is in front, and the answer may come after this has given up.
  let isWaiting = true;
  const orderIds = [orderId];
  const place = { title: 'mine_rent_list', page: ['/OrderRentListController', { roleType: 1 }] } as const;
  const order = pageOfOrder({ orderIds, tradeKind: TradeType.rent });
  // Who has left the page hears of it by a toast that leads to the order: a contract has to be signed in time.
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
    // No money has moved: how an earlier visit to the app ends is no news any more.
    findPayments({ orderIds }, 'late', 'unpaid').forEach(forgetPayment);
    const contract = await callApi(getContractState, { orderId }, { quiet: true }).catch(() => null);
    const isToSign = contract?.WaitSignRentBrokerageContract === true;
    return {
      isPaid: true,
      ...(isToSign && { signWithin: contract.SignRentBrokerageContractExceptionTime || 0 }),
    };
  });
}
