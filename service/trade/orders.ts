import { checkRentOrders, getOrderState } from '@/core/api/orders';
import { getOrdersToSend, sendOrderOffer, sendRentOffer } from '@/core/api/tradeOffers';
import { serveSignedIn, refuse, type SignedVisit } from '../core/dispatch';
import { hub } from '../core/hub';
import type { Listing, SteamAccount, User, World } from '../world';
import { randomFrom } from '../world/random';
import { minute } from '../world/time';

/** Somebody's order. Money in fen, moments in milliseconds. */
export interface Order {
  num: string;
  /** 1 bought, 2 given, 4 a counter-offer, 5 rented, 6 pre-sale, 7 resale, 9 and 10 for a furnace, 12 a lease taken over. */
  tradeType: number;
  buyer: User;
  listing: Listing;
  price: number;
  /** Where the item goes. */
  receiver: SteamAccount | undefined;
  /** Has taken something off the price, and is used up when it is paid. */
  voucher?: string;
  /** 7 waits for its payment, 1 is paid and waits for the trade offer, 2 for its acceptance; 3 was cancelled or has run out. */
  state: 1 | 2 | 3 | 7;
  orderedAt: number;
  /** Who sends the Steam trade offer. */
  sender: 'buyer' | 'seller';
}

/** By order number. */
export const ordersOf = (world: World): Map<string, Order> => world.part('orders', () => new Map());

/** What isn't paid by then runs out. */
const LIFE = 15 * minute;

export const isOpen = (order: Order): boolean => order.state === 7;

const bought = (world: World, user: User, state: Order['state']) =>
  [...ordersOf(world).values()].filter(
    (order) => order.buyer === user && order.state === state && order.tradeType !== 5,
  ).length;

/** What the badges count of what a user buys. */
export const countBought = (world: World, user: User) => ({
  NotPayOrderNumber: bought(world, user, 7),
  ShouHuoOrderNumber: bought(world, user, 1) + bought(world, user, 2),
});

/** How much made-up traders have bought of a user: no orders stand behind it yet. */
export const madeUpSales = (world: World, user: User) => world.part(`made-up sales ${user.id}`, () => ({ count: 2 }));

/** What a user has sold and still has to deliver. */
export const countToDeliver = (world: World, user: User): number =>
  madeUpSales(world, user).count +
  [...ordersOf(world).values()].filter((order) => order.listing.seller === user && order.state === 1).length;

/** Tells the seller's open apps that something was sold. */
export const tellSeller = (world: World, seller: User, gameId = '730'): void =>
  hub.push(seller.id, { type: 5, gameId, content: { OfferCount: 0, FaHuoOrderNumber: countToDeliver(world, seller) } });

/** Tells the buyer's open apps that his orders have changed. */
const tellBuyer = (world: World, { buyer, listing }: Order) =>
  hub.push(buyer.id, {
    type: 1,
    gameId: listing.asset.type.game,
    content: { OfferCount: 0, ...countBought(world, buyer) },
  });

const random = randomFrom(`orders ${Date.now()}`);

/** Gifts go to somebody else's account, and what is cooling down can't be asked for yet: the seller sends them. */
const onlySellerSends = [2, 6, 7];

/** Takes a listing off the market for its buyer. It comes back when he doesn't pay. */
export function placeOrder(
  world: World,
  details: Pick<Order, 'tradeType' | 'buyer' | 'listing' | 'price' | 'receiver' | 'voucher'>,
): Order {
  const order: Order = {
    ...details,
    num: random.digits(18),
    state: 7,
    orderedAt: Date.now(),
    sender:
      details.listing.seller.delivery.automatic || onlySellerSends.includes(details.tradeType) ? 'seller' : 'buyer',
  };
  ordersOf(world).set(order.num, order);
  world.withdraw(order.listing, 'ordered');
  tellBuyer(world, order);
  setTimeout(() => cancelOrder(world, order), LIFE).unref();
  return order;
}

export function cancelOrder(world: World, order: Order): void {
  if (!isOpen(order)) return;
  order.state = 3;
  world.restore(order.listing);
  tellBuyer(world, order);
}

export function payOrder(world: World, order: Order): void {
  order.state = 1;
  world.withdraw(order.listing, 'sold');
  tellBuyer(world, order);
  tellSeller(world, order.listing.seller, order.listing.asset.type.game);
}

serveSignedIn(getOrderState, ({ orderNum }, { world }) => ({
  OrderState: (ordersOf(world).get(orderNum) ?? refuse(3002, ['订单不存在', 'There is no such order'])).state,
}));

serveSignedIn(checkRentOrders, (numbers, { world }) =>
  numbers.map((num) => ({ OrderId: num, Status: ordersOf(world).get(num)?.state === 3 ? 9 : 0 })),
);

const toSend = (world: World, user: User) =>
  [...ordersOf(world).values()].filter(
    (order) => order.buyer === user && order.state === 1 && order.sender === 'buyer',
  );

serveSignedIn(getOrdersToSend, (_sent, { world, user }) =>
  toSend(world, user).map(({ num, tradeType }) => ({ OrderId: num, TradeType: tradeType })),
);

/** Steam takes a moment for an offer. */
async function send(orderId: string, { world, user }: SignedVisit) {
  await new Promise((resolve) => setTimeout(resolve, 1500));
  const order =
    toSend(world, user).find(({ num }) => num === orderId) ??
    refuse(1100101, ['该订单状态已更新', 'This order has moved on']);
  order.state = 2;
  tellBuyer(world, order);
  return { NeedsMobileConfirmation: false, NeedsEmailConfirmation: false };
}

serveSignedIn(sendOrderOffer, ({ OrderId }, visit) => send(OrderId, visit));
serveSignedIn(sendRentOffer, ({ OrderId }, visit) => send(OrderId, visit));
