import { getOrdersToSend } from '@/core/api/tradeOffers';
import { callApi } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { sendPaidOffers } from '@/trade/orders/offer';
import type { CashDeskParams } from '@/trade/payment/shortcuts';
import { tradeKindOf } from './businesses';
import type { PaymentReport } from './Payment';

/** How many orders were paid, and whose Steam trade offers bring the items. */
export interface Success {
  paid: number;
  buyerSends: number;
  sellerSends: number;
}

/**
 * What is bought may wait for the buyer's own trade offer: it goes out now, behind the screens, and the shell's card follows it.
 * So do offers that earlier purchases still owe, of which nothing is said. Answers nothing when the sellers send.
 */
export async function followWithOffers(
  desk: CashDeskParams,
  { orderIds, sellerSends }: PaymentReport,
  left: Promise<void>,
): Promise<Success | undefined> {
  const { type, params, goodsImg, cashSelfParams } = desk;
  const kind = type === 202 ? Number(cashSelfParams?.OrderType) : type === 2 ? 5 : 1;
  const orders = await callApi(getOrdersToSend, undefined, { quiet: true }).catch(() => undefined);
  if (!orders) return undefined;
  const waiting = orders.filter(({ TradeType }) => Number(TradeType) === kind).map(({ OrderId }) => String(OrderId));
  const isBatch = params?.IsBatchBuy === true;
  const own = orderIds.filter((id) => waiting.includes(id));
  emit('needSendOfferNoti', {
    kind: own.length ? 'needBuyerSend' : 'needSellerSend',
    orderIds,
    tradeKind: tradeKindOf(desk),
    isBatch,
    goodsImg,
  });
  if (waiting.length) void sendPaidOffers({ waiting, own, kind: type === 2 ? 'rent' : 'order', left });
  if (!own.length) return undefined;
  // A batch knows from its answer who sends what.
  const buyerSends = isBatch ? orderIds.length - sellerSends.length : own.length;
  return { paid: orderIds.length, buyerSends, sellerSends: orderIds.length - buyerSends };
}
