import { TradeType } from '@/core/api/orders';
import { hasId } from '@/core/helpers/sameId';
import { emit, type NeedSendOfferNotice } from '@/core/events';
import { session } from '@/core/login/session';
import type { PaidOrders } from '@/core/store';
import { loadOrdersToSend, sendPaidOffers } from '@/trade/orders/offer';

/** The number of paid orders, and how many Steam offers each side sends. */
export interface Success {
  paid: number;
  buyerSends: number;
  sellerSends: number;
}

/**
 * Sends the buyer's Steam offers after a payment, in the background. A card over the app shows their progress. Open
 * offers of earlier purchases are also sent, but not shown. Returns `undefined` if the orders couldn't be loaded.
 * `left`: see `sendPaidOffers`.
 */
export async function sendOffersOf(paid: PaidOrders, left = Promise.resolve()): Promise<Success | undefined> {
  const { orderIds, tradeType, isBatch, goodsImg, sellerSends } = paid;
  /** Announces the offers. Returns a function that reports which of them weren't sent. */
  const notify = (own: readonly string[]) => {
    const notice: NeedSendOfferNotice = {
      kind: own.length ? 'needBuyerSend' : 'needSellerSend',
      orderIds,
      tradeKind: tradeType,
      isBatch,
      goodsImg,
      payer: session.owner,
    };
    emit('needSendOfferNoti', notice);
    return (unsent: readonly string[]) => {
      if (own.length) emit('offerResult', { notice, unsent: own.filter((id) => unsent.includes(id)) });
    };
  };

  const orders = await loadOrdersToSend();
  if (!orders) {
    // Reports all offers as not sent. The card then links to the order, where they can be sent.
    const unsent = orderIds.filter((id) => !hasId(sellerSends, id));
    notify(unsent)(unsent);
    return undefined;
  }
  const waiting = orders.filter(({ TradeType }) => TradeType === tradeType).map(({ OrderId }) => OrderId);
  const own = waiting.filter((id) => hasId(orderIds, id));
  const tellEnd = notify(own);
  if (waiting.length)
    void sendPaidOffers({ waiting, kind: tradeType === TradeType.rent ? 'rent' : 'order', left }).then(tellEnd);
  // Only the response to a batch says who sends which offer.
  const buyerSends = own.length && isBatch ? orderIds.length - sellerSends.length : own.length;
  return { paid: orderIds.length, buyerSends, sellerSends: orderIds.length - buyerSends };
}
