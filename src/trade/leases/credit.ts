import { PayType } from '@/core/api/payments';
import type { LeaseSecurity } from '@/core/api/rentOrders';
import { callApi } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import {
  followPayment,
  forgetPayment,
  isSettled,
  PATIENCE,
  trackPayment,
  type OpenPayment,
} from '@/trade/payment/openPayments';
import { aliPay, saysPaid, saysUnpaid } from '@/trade/payment/paymentApp';
import { queryState } from '@/trade/payment/state';
import { getContractState, payRentOrders } from './api';

export interface CreditEnd {
  /** The payment app has confirmed the renter's credit. */
  isPaid: boolean;
  /** The contract has to be signed within so many seconds. */
  signWithin?: number;
}

/**
 * Rents on credit: the payment app confirms that the renter's credit stands in for the deposit. Resolves when that has ended, one way or
 * the other. Throws only when it couldn't begin; the order exists all the same, and its page can pay it.
 */
export async function payOnCredit(orderId: string, security: LeaseSecurity = '301'): Promise<CreditEnd> {
  const { OrderId, ActionParam } =
    (await callApi(payRentOrders, {
      DepositsType: Number(security),
      OrderIds: [orderId],
      PayType: PayType.alipay,
      PayScene: 4,
      ReturnUrl: '',
    })) ?? {};
  if (!OrderId) return { isPaid: false };
  ToastUtil.hideLoading();
  const paid = { orderIds: [orderId] };
  const kept = { payOrderId: OrderId, awaitedUntil: 0 };
  // Outlives the app, which the system may end while the other one is in front.
  const visit: OpenPayment = { isAwaited: true, kept, hasArrived: () => Promise.resolve(false) };
  trackPayment(paid, visit);
  const result = ActionParam ? await aliPay(ActionParam) : undefined;
  const isReported = !!result && saysPaid(result);
  if (result?.memo) ToastUtil.showText(result.memo);
  ToastUtil.showLoading();
  try {
    // Whoever has left the payment app without a result hardly waits for one.
    const state = await queryState(kept, !!result && !isReported);
    forgetPayment(visit);
    const awaitedUntil = isReported ? Date.now() + PATIENCE.reported : 0;
    if (!isSettled(state) && !(result && saysUnpaid(result))) followPayment(paid, { ...kept, awaitedUntil });
    if (state !== '支付成功') return { isPaid: false };
    const contract = await callApi(getContractState, { orderId }, { quiet: true }).catch(() => null);
    const isWaiting = contract?.WaitSignRentBrokerageContract === true;
    return {
      isPaid: true,
      ...(isWaiting && { signWithin: Number(contract.SignRentBrokerageContractExceptionTime) || 0 }),
    };
  } finally {
    ToastUtil.hideLoading();
  }
}
