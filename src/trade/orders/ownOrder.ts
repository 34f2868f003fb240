import { sameId, type Id } from '@/core/helpers/sameId';
import { CS2, DOTA2 } from '@/core/account/selectedGame';
import { getCounterOffer } from '@/core/api/counterOffers';
import {
  getMyOrders,
  getOrder,
  isSentByBuyer,
  OrderState,
  Role,
  TradeType,
  type OrderListQuery,
  type OrderRecord,
} from '@/core/api/orders';
import { getRentOrders, LeaseRole, LeaseState, type RentOrderQuery, type RentOrderRecord } from '@/core/api/rentOrders';
import type { Call, Page } from '@/core/contract';
import { useIsSignedIn } from '@/core/login/session';
import { day, getTotalTime } from '@/core/helpers/time';
import { serverClock } from '@/core/helpers/timeTexts';
import { callApi, type CallOptions } from '@/core/net/callApi';
import { useApiQuery } from '@/core/net/queries';
import type { Side } from '@/trade/listings/listing';
import { orderQuery } from './list/purchases';
import { pageOfOrder, pageOfRecord } from './openOrder';

/*
 * Finds out whether the user has ordered a listing that is gone. Only the server knows that: the response to a purchase
 * may have been lost, browsers repeat requests by themselves, and another tab or phone may have made the order.
 */

/** The page size when orders are searched. */
const PAGE = 20;
/** The number of orders whose details are loaded at the same time. */
const BATCH = 10;

interface Search extends CallOptions {
  /** The asset id of the item, if known. */
  asset?: string;
  /** Only finds orders since this time, by the phone's clock. */
  since?: number;
}

interface Orders<Sent, Row> {
  call: Call<Sent, Page<Row>>;
  /** The query of a page. The latest orders come first. */
  queryFor: (game: string, PageIndex: number) => Sent;
  /** The id of what was ordered: a listing or an item. */
  subjectOf: (row: Row, game: string, search: Search) => Promise<string | undefined> | string | undefined;
}

/**
 * The listing numbers by order number. They are cached, since they never change, and are needed at every check while a
 * payment is pending.
 */
const listings = new Map<string, string>();

/** The listing number of an order. Lists may leave it out, but the order's own record has it. */
async function listingOf(
  order: OrderRecord,
  GameId: string,
  { asset, since: _since, ...options }: Search,
): Promise<string> {
  const { OrderNo, GoodsNo, AssetId, TradeType: type, IsPurchasePreSale } = order;
  const known = GoodsNo || listings.get(OrderNo);
  if (known) return String(known);
  if (asset && AssetId && !sameId(AssetId, asset)) return '';
  const isOffer = type === TradeType.counterOffer && !IsPurchasePreSale;
  const record = isOffer
    ? await callApi(getCounterOffer, { orderId: OrderNo, GameId }, options)
    : await callApi(getOrder, { OrderId: OrderNo }, options);
  const num = String(record?.GoodsNo ?? '');
  if (num) listings.set(OrderNo, num);
  return num;
}

/** The user's purchases, found by listing number. */
const purchases: Orders<OrderListQuery, OrderRecord> = {
  call: getMyOrders,
  queryFor: (game, PageIndex) => ({
    ...orderQuery(Role.buyer, game),
    PageIndex,
    PageSize: PAGE,
    DetailsState: '-1',
  }),
  subjectOf: (order, game, search) => {
    const { State, TradeType: type } = order;
    // A counter-offer that isn't paid hasn't bought anything.
    const isOpenOffer = type === TradeType.counterOffer && State === OrderState.unpaid;
    const isOld = getTotalTime(order.CreateTime) < serverClock(search.since ?? 0);
    return State === OrderState.cancelled || isOpenOffer || isOld ? undefined : listingOf(order, game, search);
  },
};

const { unpaid, handOver, running, returning, overdue, arbitration } = LeaseState;
/** The user's leases, found by asset id, since they don't contain the listing's number. */
const leases: Orders<RentOrderQuery, RentOrderRecord> = {
  call: getRentOrders,
  queryFor: (GameId, PageIndex) => ({
    UserRole: LeaseRole.renter,
    Status: [unpaid, handOver, running, returning, overdue, arbitration].map(String),
    GoodsName: '',
    GameId,
    PageIndex,
    PageSize: PAGE,
  }),
  subjectOf: ({ AssetId }) => AssetId && String(AssetId),
};

/** The user's unpaid orders to rent an item. */
export async function findUnpaidLeases(asset: string, game: string): Promise<RentOrderRecord[]> {
  const sent = { ...leases.queryFor(game, 1), Status: [String(unpaid)] };
  const answer = await callApi(getRentOrders, sent, { quiet: true });
  return (answer?.PageResult ?? []).filter(({ AssetId }) => sameId(AssetId, asset));
}

/**
 * Searches the latest orders of these games until there is one for each subject. Servers send ids as numbers or texts.
 * If an order can't be read, the search continues. It only throws if an order is still missing at the end.
 */
async function find<Sent, Row>(
  { call, queryFor, subjectOf }: Orders<Sent, Row>,
  games: readonly string[],
  subjects: readonly Id[],
  most: number,
  { asset, since, ...options }: Search,
): Promise<Row[]> {
  const found = new Map<string, Row>();
  const wanted = subjects.map(String);
  const unread: PromiseRejectedResult[] = [];
  const lookIn = async (game: string) => {
    let seen = 0;
    for (let page = 1; found.size < wanted.length && (page - 1) * PAGE < most; page++) {
      const read = await callApi(call as Call<unknown, Page<Row> | null>, queryFor(game, page), options);
      const rows = read?.PageResult ?? [];
      for (let at = 0; at < rows.length && found.size < wanted.length; at += BATCH) {
        const some = rows.slice(at, at + BATCH);
        const theirs = await Promise.allSettled(
          some.map(async (row) => subjectOf(row, game, { asset, since, ...options })),
        );
        theirs.forEach((read, place) => {
          if (read.status === 'rejected') return void unread.push(read);
          const subject = read.value;
          if (subject && wanted.includes(subject) && !found.has(subject)) found.set(subject, some[place]!);
        });
      }
      // Servers may leave out rows of any page, so a short page needn't be the last one.
      seen += rows.length;
      if (!rows.length || seen >= (read?.TotalRecord || Infinity)) break;
    }
  };
  await Promise.all(games.map(lookIn));
  if (unread[0] && found.size < wanted.length) throw unread[0].reason;
  return [...found.values()];
}

/**
 * The user's orders of listings that were on sale a moment ago, in any game. Empty unless all of the listings were
 * ordered. It only searches the latest orders of the last day, since the listing number of each may need a request.
 */
export async function findOwnOrders(goodsNums: readonly Id[], options: CallOptions = {}): Promise<OrderRecord[]> {
  const latest = { ...options, since: Date.now() - day };
  const orders = await find(purchases, [CS2, DOTA2], goodsNums, goodsNums.length + PAGE / 2, latest);
  return orders.length < goodsNums.length ? [] : orders;
}

/** The page that shows these orders: that of a single order, or the list. */
export const pageOfOwn = ([order, ...others]: readonly OrderRecord[]): ReturnType<typeof pageOfOrder> =>
  order && (others.length ? ['/OrderBuyListController', { roleType: 0, index: 0 }] : pageOfRecord(order, Role.buyer));

/** The numbers of the orders whose Steam offer the seller sends. */
export const sentBySeller = (orders: readonly OrderRecord[]): string[] =>
  orders.filter((order) => !isSentByBuyer(order)).map(({ OrderNo }) => OrderNo);

function useOrder<Sent, Row>(
  orders: Orders<Sent, Row>,
  { game, subject, asset }: { game: string; subject: Id; asset: string },
  when: boolean,
) {
  const sent = { ...orders.queryFor(game, 1), subject };
  const { data, ...query } = useApiQuery(orders.call, sent, {
    when,
    quiet: true,
    fresh: true,
    load: async (options) => {
      // The listing's page may be opened much later. Without the asset id, only the latest orders are searched.
      const PageResult = await find(orders, [game], [subject], asset ? 5 * PAGE : PAGE, { ...options, asset });
      return { PageResult, TotalRecord: PageResult.length };
    },
  });
  return { ...query, order: data?.PageResult[0] };
}

interface GoneListing {
  num: Id;
  game: string;
  side?: Side;
  asset?: string;
}

/** For the page of a listing that is gone: finds the page of the user's own order for it. */
export function useOwnOrder({ num, game, side, asset = '' }: GoneListing, isGone: boolean) {
  const when = useIsSignedIn() && isGone;
  const { order, ...purchase } = useOrder(purchases, { game, subject: num, asset }, when && side !== 'rent');
  const { order: lease, ...rent } = useOrder(leases, { game, subject: asset, asset }, when && side === 'rent');
  return lease
    ? { ...rent, page: pageOfOrder({ orderIds: [lease.OrderId], tradeKind: TradeType.rent }) }
    : { ...(side === 'rent' ? rent : purchase), page: pageOfOwn(order ? [order] : []) };
}
