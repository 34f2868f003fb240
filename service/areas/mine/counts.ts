import { getOrderCounts, type PushOrderCounts } from '@/core/api/orders';
import { serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { countBought, countToDeliver } from '@service/trade/orders/orders';
import { countRented, rentsToDeliver } from '@service/trade/leases/leases';

/**
 * What waits for a user, by kind: trades of one game, like the lists that the badges lead to, and messages of any. What doesn't exist yet
 * counts 0: an area brings its own figures.
 */
export const counted: {
  [Group in keyof PushOrderCounts]: (visit: SignedVisit, game: string) => PushOrderCounts[Group];
} = {
  BuyOrderMessage: ({ user, world }, game) => countBought(world, user, game),
  SellOrderMessage: ({ user, world }, game) => ({ FaHuoOrderNumber: countToDeliver(world, user, game) }),
  CounterOfferOrderMessage: () => ({ ConfirmOrderNumber: 0, ShouHuoOrderNumber: 0, FaHuoOrderNumber: 0 }),
  LeaseOrderMessage: ({ user, world }, game) => countRented(world, user, game),
  PurchaseOrderMessage: () => ({ ShouHuoOrderNumber: 0 }),
  RentOrderMessage: ({ user, world }, game) => ({ FaHuoOrderNumber: rentsToDeliver(world, user, game).length }),
  PushMessage: () => ({ SystemNumber: 0, TradeNumber: 0 }),
  PushTeamMessageModel: () => ({ SPBNumber: 0 }),
  ConsultUnreadMsgInfo: () => ({ Total: 0 }),
  PushBargainingMessageModel: () => ({ NoReadCount: 0 }),
};

serveSignedIn(
  getOrderCounts,
  ({ gameId }, visit) =>
    Object.fromEntries(Object.entries(counted).map(([group, count]) => [group, count(visit, String(gameId))])) as never,
);
