import { TradeType, type OrderRecord } from '@/core/api/orders';
import { sum, toMoney } from '@/core/helpers/money';
import { sameId } from '@/core/helpers/sameId';
import { stored } from '@/core/store';
import type { OpenPage } from '@/core/navigation/page';
import { needPreSaleLimit } from '@/trade/actions/checks';
import { amountDue } from '@/trade/orders/viewOrder';
import { isPreSaleOrder } from '@/trade/orders/states';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';

/*
 * Paying an order from its own page, which stays open and loads again.
 */

const fromPage = ({ OrderNo, GoodsNo = '', GoodsImg }: OrderRecord) =>
  ({ isFromOrder: true, orderIds: [OrderNo], goodsNums: [GoodsNo], goodsImg: GoodsImg }) as const;

/** Pays what is due: the price, or the deposit of a pre-sale. */
export async function payOrder(page: OpenPage, order: OrderRecord): Promise<void> {
  const { Bond: deposit, TransFee: transferFee } = order;
  const paid = fromPage(order);
  if (!isPreSaleOrder(order)) {
    const isTransfer = order.TradeType === TradeType.rentTransfer;
    const type = isTransfer ? CashDeskType.payLeaseTakeover : CashDeskType.buy;
    return getGotoCashDesk(page, { ...paid, type, money: amountDue(order) });
  }
  await needPreSaleLimit();
  return getGotoCashDesk(page, {
    ...paid,
    deposit,
    transferFee,
    // The account that the order names: the user's default account may have changed since.
    receiver: stored.get('STEAMINFOLIST')?.find(({ SteamId }) => sameId(SteamId, order.BuyerSteamID)),
    ...(order.IsFullPayment
      ? { type: CashDeskType.payPreSaleInFull, money: amountDue(order) }
      : { type: CashDeskType.payPreSaleInParts, money: toMoney(sum(deposit, transferFee)) }),
  });
}

/** Pays the rest of a pre-sale. */
export const payRest = (page: OpenPage, order: OrderRecord): Promise<void> =>
  getGotoCashDesk(page, {
    ...fromPage(order),
    type: CashDeskType.payPreSaleInParts,
    isRest: true,
    money: toMoney(order.FinalAmount),
  });
