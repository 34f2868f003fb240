import { TradeType, type OrderRecord } from '@/core/api/orders';
import { sum, toMoney, type Amount } from '@/core/helpers/money';
import { needPreSaleLimit } from '@/trade/actions/checks';
import { amountDue } from '@/trade/orders/viewOrder';
import { isPreSaleOrder } from '@/trade/orders/states';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { getGotoCashDesk, getPreGotoCashDesk, type Payable } from '@/trade/payment/shortcuts';
import type { OrderDetailParams } from '../params';

/*
 * Paying an order from its own page, which stays open and loads again.
 */

const fromPage = (order: OrderRecord, page: OrderDetailParams, type: CashDeskType, orderPayType: number) =>
  ({
    type,
    orderIds: [order.OrderNo],
    returnUrl: '/OrderBuyDetail',
    params: { ...page, orderType: order.TradeType, orderPayType },
    errorReturnUrl: '/OrderPayfail',
    goodsNums: [order.GoodsNo ?? ''],
  }) satisfies Partial<Payable>;

/** The two parts of a pre-sale's price. */
const PayFrom = { deposit: 1, rest: 2 } as const;

const prepared = (order: OrderRecord, from: number, fee: Amount, bond: Amount) => ({
  OrderId: order.OrderNo,
  PayScene: 4,
  PayFrom: from,
  ReturnUrl: '',
  QuitUrl: '',
  PayInfo: { TransferFee: sum(fee), Bond: sum(bond) },
});

/** Pays what is due: the price, or the deposit of a pre-sale. */
export async function payOrder(order: OrderRecord, page: OrderDetailParams): Promise<void> {
  const { Bond, TransFee } = order;
  if (!isPreSaleOrder(order)) {
    const isTransfer = order.TradeType === TradeType.rentTransfer;
    const type = isTransfer ? CashDeskType.payLeaseTakeover : CashDeskType.buy;
    return getGotoCashDesk({ ...fromPage(order, page, type, 1), money: amountDue(order), goodsImg: order.GoodsImg });
  }
  await needPreSaleLimit();
  const type = order.IsFullPayment ? CashDeskType.payPreSaleInFull : CashDeskType.payPreSaleInParts;
  return getPreGotoCashDesk({
    ...fromPage(order, page, type, type),
    money: order.IsFullPayment ? amountDue(order) : toMoney(sum(Bond, TransFee)),
    cashSelfParams: prepared(order, PayFrom.deposit, TransFee, Bond),
  });
}

/** Pays the rest of a pre-sale. */
export function payRest(order: OrderRecord, page: OrderDetailParams): void {
  const { FinalAmount } = order;
  const type = CashDeskType.payPreSaleInParts;
  getPreGotoCashDesk({
    ...fromPage(order, page, type, type),
    money: toMoney(FinalAmount),
    cashSelfParams: prepared(order, PayFrom.rest, 0, FinalAmount),
  });
}
