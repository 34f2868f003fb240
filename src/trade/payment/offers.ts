import { TradeType } from '@/core/api/orders';
import { hasId } from '@/core/helpers/sameId';
import { emit, type NeedSendOfferNotice } from '@/core/events';
import { session } from '@/core/login/session';
import type { PaidOrders } from '@/core/store';
import { loadOrdersToSend, sendPaidOffers } from '@/trade/orders/offer';

/** How many orders were paid, and who sends their Steam offers. */
export interface Success {
  paid: number;
  buyerSends: number;
  sellerSends: number;
}

/**
 * Sends the Steam offers that the buyer owes after a payment, in the background; the shell's card follows them. Offers of earlier
 * purchases that are still owed go out too, without being mentioned. Returns nothing when they couldn't be loaded. `left`: see `sendPaidOffers`.
 */
export async function sendOffersOf(paid: PaidOrders, left = Promise.resolve()): Promise<Success | undefined> {
  const { orderIds, tradeType, isBatch, goodsImg, sellerSends } = paid;
  /** Returns how to say that some of the buyer's own offers didn't go out, or that all did. */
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
    // The card says that they weren't sent, and leads to the order, where they can be.
    const unsent = orderIds.filter((id) => !hasId(sellerSends, id));
    notify(unsent)(unsent);
    return undefined;
  }
  const waiting = orders.filter(({ TradeType }) => TradeType === tradeType).map(({ OrderId }) => OrderId);
  const own = waiting.filter((id) => hasId(orderIds, id));
  const tellEnd = notify(own);
  if (waiting.length)
    void sendPaidOffers({ waiting, kind: tradeType === TradeType.rent ? 'rent' : 'order', left }).then(tellEnd);
  // The response to a batch says who sends which.
  const buyerSends = own.length && isBatch ? orderIds.length - sellerSends.length : own.length;
  return { paid: orderIds.length, buyerSends, sellerSends: orderIds.length - buyerSends };
}
