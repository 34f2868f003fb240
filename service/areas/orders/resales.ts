/*
 * Answers two calls about an order that its buyer has put up for resale: one draws the page of the
 * resale, the other ends it. Both look the order up by the resale's number, and only among the
 * visitor's own orders. Ending clears the resale from the order but keeps its number aside, so the
 * page can still be drawn.
 */
import { OrderState, TradeType } from '@/core/api/orders';
import { endResale, getResale } from '@/screens/orders/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { say, yuan } from '@service/records/records';
import { ordersOf, type Order } from '@service/trade/orders/orders';
import { orderRecord } from '@service/trade/orders/records';

/** Items that their buyers sell on, before they are delivered. A resale that was ended keeps its page for a moment. */

const ended = new WeakMap<Order, string>();

const resold = (num: string, { world, user }: SignedVisit): Order =>
  [...ordersOf(world).values()].find(
    (order) => order.buyer === user && (order.resale?.num === num || ended.get(order) === num),
  ) ?? refuse(3002, ['转售不存在', 'There is no such resale']);

// A resale that has ended leaves `resale` undefined here. The page then shows status 3, a resale
// price of 0 and no description.
serveSignedIn(getResale, ({ ID }, visit) => {
  const order = resold(ID, visit);
  const { resale, listing, preSale } = order;
  const { promises, delivery } = listing.seller;
  const record = orderRecord(order, visit);
  return {
    ResellStatus: !resale || order.state === OrderState.cancelled ? 3 : resale.isSold ? 2 : 1,
    IsTrading: false,
    AssrtID: listing.asset.id,
    GoodsNum: ID,
    GoodsName: record.GoodsName,
    GoodsImg: record.GoodsImg,
    CdTime: record.CdTime ?? '',
    BuyPrice: yuan(order.price),
    ReSellPrice: yuan(resale?.price ?? 0),
    Describe: resale?.note ?? '',
    ExceptionTime: record.ToTalSec ?? 0,
    IsAutoShipping: delivery.automatic,
    IsCompensation: promises.compensation,
    IsAnXInBuy: promises.safeBuy,
    SaveReturn: promises.saveReturn,
    OrderInfo: {
      TradeType: say(
        order.tradeType === TradeType.resale ? ['购买转售', 'Bought from a resale'] : ['预售购买', 'Pre-sale'],
        visit,
      ),
      OrderNum: order.num,
      CreateTime: record.CreateTime ?? '',
      PayType: record.PayType ?? '',
      Amount: yuan(order.price),
      Bond: yuan(preSale?.deposit ?? 0),
      TransFee: yuan(preSale?.fee ?? 0),
    },
  };
});

// The order is found even by the number of an ended resale, so this has to check for itself that
// there is still something to end. The listing goes off before the order forgets the resale.
serveSignedIn(endResale, ({ GoodNum }, visit) => {
  const order = resold(GoodNum, visit);
  if (!order.resale) refuse(500, ['该转售已结束', 'This resale has ended']);
  if (order.resale?.isSold) refuse(500, ['该饰品已转售成功，不能取消', 'It is sold: this can’t be cancelled any more']);
  const listing = visit.world.listing(GoodNum);
  if (listing?.state === 'ordered') refuse(500, ['该饰品已有买家下单，暂不能下架', 'Somebody is buying it right now']);
  if (listing?.state === 'live') visit.world.withdraw(listing, 'off');
  // One number is held per order, so ending a later resale replaces it.
  ended.set(order, GoodNum);
  order.resale = undefined;
  return true;
});
