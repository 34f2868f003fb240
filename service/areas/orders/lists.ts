import { getMyOrders, OrderState, type OrderListQuery } from '@/core/api/orders';
import { LeaseStep } from '@/core/api/rentOrders';
import {
  getOrderStatistics,
  getWaitingOffers,
  OfferStep,
  resolveOffers,
  type OneClickOfferItem,
  type ResolvedOffer,
} from '@/screens/orders/api';
import { isInTab } from '@/trade/orders/list/current';
import { serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { iconOf, propertiesOf, say, yuan } from '@service/records/records';
import { isOpen, ordersOf, sellerOf, whoseTurn, type Order } from '@service/trade/orders/orders';
import { acceptOffer, sendOffer } from '@service/trade/orders/delivery';
import { orderRow, partnerOf, steamProfile } from '@service/trade/orders/records';
import { rentOrdersOf, whoseRentTurn, type RentOrder } from '@service/trade/leases/leases';
import { acceptRentedItem, sendRentedItem } from '@service/trade/leases/delivery';
import { rentPartnerOf } from '@service/trade/leases/records';
import { itemsOf, type Asset, type ItemType, type SteamAccount } from '@service/world';
import { day, serverTime } from '@service/world/time';
import { matchesWords } from '../home/market';

/** Orders in lists, and the Steam offers that wait for the user. */

const dayOf = (moment: number) => serverTime(moment).slice(0, 10);

/** The quick choices of a time, in days. */
const quickDays: Record<string, number> = { 1: 7, 2: 30, 3: 91, 4: 182 };

function fits({ orderedAt, listing, num, tradeType, state, preSale }: Order, query: OrderListQuery): boolean {
  const { QueryContent = '', GameId, TradeType, StartTime, EndTime, FastTimeFilter = '0', OrdersType } = query;
  const { type } = listing.asset;
  const earliest = quickDays[FastTimeFilter] ? Date.now() - quickDays[FastTimeFilter] * day : 0;
  return (
    type.game === String(GameId) &&
    TradeType.includes(tradeType) &&
    isInTab(state, String(query.DetailsState)) &&
    matchesWords(type, QueryContent, num) &&
    orderedAt >= earliest &&
    (!StartTime || dayOf(orderedAt) >= StartTime) &&
    (!EndTime || dayOf(orderedAt) <= EndTime) &&
    (!Number(OrdersType) || (Number(OrdersType) === 2) === !!preSale)
  );
}

serveSignedIn(getMyOrders, (query, visit) => {
  const isOwn = (order: Order) => (Number(query.UserType) === 0 ? order.buyer : sellerOf(order)) === visit.user;
  const found = [...ordersOf(visit.world).values()]
    .filter((order) => isOwn(order) && fits(order, query))
    .sort((one, other) => other.orderedAt - one.orderedAt);
  const start = (query.PageIndex - 1) * query.PageSize;
  return {
    TotalRecord: found.length,
    PageResult: found.slice(start, start + query.PageSize).map((order) => orderRow(order, visit)),
  };
});

serveSignedIn(getOrderStatistics, ({ dateTime, gameId }, visit) => {
  const bought = new Map<ItemType, { count: number; total: number }>();
  for (const order of ordersOf(visit.world).values()) {
    const { buyer, listing, price, orderedAt, state } = order;
    const { type } = listing.asset;
    const counts = buyer === visit.user && type.game === gameId && dayOf(orderedAt) === dateTime;
    if (!counts || isOpen(order) || state === OrderState.cancelled) continue;
    const { count, total } = bought.get(type) ?? { count: 0, total: 0 };
    bought.set(type, { count: count + itemsOf(listing).length, total: total + price });
  }
  return [...bought].map(([type, { count, total }]) => ({
    GoodsName: say(type.name, visit),
    GoodsImg: iconOf(type),
    Property: propertiesOf(type, visit),
    Count: count,
    TotalMoney: yuan(total),
    AvgMoney: yuan(total / count),
  }));
});

const steps: Partial<Record<OrderState, number>> = {
  [OrderState.toSend]: OfferStep.toSend,
  [OrderState.toAccept]: OfferStep.toAccept,
  [OrderState.sendUnconfirmed]: OfferStep.toConfirm,
  [OrderState.acceptUnconfirmed]: OfferStep.toConfirm,
};

/** The Steam offers that wait for the user. A gift is accepted by the friend who gets it. */
const waitingFor = ({ world, user }: SignedVisit): Order[] =>
  [...ordersOf(world).values()].filter(
    (order) =>
      whoseTurn(order) === user &&
      !(order.state === OrderState.toAccept && order.buyer === user && order.receiver?.owner !== user),
  );

/** The steps of hand-overs and returns of leases. */
const rentSteps: Partial<Record<LeaseStep, number>> = {
  [LeaseStep.toSend]: OfferStep.toSend,
  [LeaseStep.plain]: OfferStep.toSend,
  [LeaseStep.toAccept]: OfferStep.toAccept,
  [LeaseStep.sendUnconfirmed]: OfferStep.toConfirm,
  [LeaseStep.returnUnconfirmed]: OfferStep.toConfirm,
};
const rentStepOf = ({ isAccepted, step }: RentOrder) => (isAccepted ? OfferStep.toConfirm : rentSteps[step]);
const waitingRents = ({ world, user }: SignedVisit): RentOrder[] =>
  [...rentOrdersOf(world).values()].filter((lease) => whoseRentTurn(lease) === user);

/** A waiting offer, between an account of the user's and the other side's. */
function offerRecord(
  what: Pick<OneClickOfferItem, 'OrderNum' | 'Type' | 'State' | 'Count'>,
  { type }: Asset,
  own: SteamAccount | undefined,
  partner: SteamAccount,
  visit: SignedVisit,
): OneClickOfferItem {
  const { SteamHead, SteamName, Level, JoinTime = '', LevelIcon = '' } = steamProfile(partner);
  return {
    ...what,
    GoodsName: say(type.name, visit),
    GoodsIcon: iconOf(type),
    GameId: type.game,
    CurrentSteamId: own?.steamId ?? '',
    JoinTime,
    Avatar: SteamHead,
    NickName: SteamName,
    Level,
    LevelIcon,
  };
}

serveSignedIn(getWaitingOffers, (_sent, visit) => [
  ...waitingRents(visit).map((lease) => {
    const own = lease.owner === visit.user ? lease.from : (lease.source ?? lease).receiver;
    const what = { OrderNum: lease.num, Type: 1, State: rentStepOf(lease)!, Count: 1 };
    return offerRecord(what, lease.asset, own, rentPartnerOf(lease, visit), visit);
  }),
  ...waitingFor(visit).map((order) => {
    const { num, listing, state } = order;
    const own = order.buyer === visit.user ? order.receiver : order.from;
    const what = { OrderNum: num, Type: 0, State: steps[state]!, Count: itemsOf(listing).length };
    return offerRecord(what, listing.asset, own, partnerOf(order, visit), visit);
  }),
]);

serveSignedIn(resolveOffers, async (numbers, visit) => {
  await new Promise((resolve) => setTimeout(resolve, 1500));
  const resolve = (state: OrderState, go: typeof sendOffer): ResolvedOffer[] =>
    waitingFor(visit)
      .filter((order) => order.state === state && numbers.includes(order.num))
      .map((order) => ({
        OrderNum: order.num,
        NeedMobileConfirmation: go(visit.world, order),
        NeedEmailConfirmation: false,
      }));
  const resolveRents = (step: number, go: typeof sendRentedItem): ResolvedOffer[] =>
    waitingRents(visit)
      .filter((lease) => rentStepOf(lease) === step && numbers.includes(lease.num))
      .map((lease) => ({
        OrderNum: lease.num,
        NeedMobileConfirmation: go(visit.world, lease),
        NeedEmailConfirmation: false,
      }));
  // Accepts before it sends: an offer that was just sent isn't the user's to accept.
  return {
    acceptOfferResults: [
      ...resolve(OrderState.toAccept, acceptOffer),
      ...resolveRents(OfferStep.toAccept, acceptRentedItem),
    ],
    sendOfferResults: [...resolve(OrderState.toSend, sendOffer), ...resolveRents(OfferStep.toSend, sendRentedItem)],
  };
});
