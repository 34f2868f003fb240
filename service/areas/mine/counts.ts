import { getOrderCounts, type PushOrderCounts } from '@/core/api/orders';
import { serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { countBought, countToDeliver } from '@service/trade/orders/orders';
import { countRented, rentsToDeliver } from '@service/trade/leases/leases';

/** What waits for a user, by kind. What doesn't exist yet counts 0: an area brings its own figures. */
export const counted: { [Group in keyof PushOrderCounts]: (visit: SignedVisit) => PushOrderCounts[Group] } = {
  BuyOrderMessage: ({ user, world }) => countBought(world, user),
  SellOrderMessage: ({ user, world }) => ({ FaHuoOrderNumber: countToDeliver(world, user) }),
  CounterOfferOrderMessage: () => ({ ConfirmOrderNumber: 0, ShouHuoOrderNumber: 0, FaHuoOrderNumber: 0 }),
  LeaseOrderMessage: ({ user, world }) => countRented(world, user),
  PurchaseOrderMessage: () => ({ ShouHuoOrderNumber: 0 }),
  RentOrderMessage: ({ user, world }) => ({ FaHuoOrderNumber: rentsToDeliver(world, user).length }),
  PushMessage: () => ({ SystemNumber: 0, TradeNumber: 0 }),
  PushTeamMessageModel: () => ({ SPBNumber: 0 }),
  ConsultUnreadMsgInfo: () => ({ Total: 0 }),
  PushBargainingMessageModel: () => ({ NoReadCount: 0 }),
};

serveSignedIn(
  getOrderCounts,
  (_sent, visit) => Object.fromEntries(Object.entries(counted).map(([group, count]) => [group, count(visit)])) as never,
);
