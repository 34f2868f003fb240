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
 * Whether the user has ordered what is gone: only the server knows. The response to a purchase may have been lost, browsers repeat requests
 * by themselves, and another browser tab or phone may have ordered it.
 */

/** How many orders are loaded at once. */
const PAGE = 20;
/** How many are asked at once for what their list leaves out. */
const BATCH = 10;

interface Search extends CallOptions {
  /** The item, where it is known. */
  asset?: string;
  /** Only orders since this moment, by the phone's clock. */
  since?: number;
}

interface Orders<Sent, Row> {
  call: Call<Sent, Page<Row>>;
  /** The latest come first. */
  queryFor: (game: string, PageIndex: number) => Sent;
  /** What it is an order of. */
  subjectOf: (row: Row, game: string, search: Search) => Promise<string | undefined> | string | undefined;
}

/** The numbers of the listings that were ordered, by order number. They never change, and who waits for a payment asks again and again. */
const listings = new Map<string, string>();

/** Lists of orders needn't name their listings. Each order's own record does. */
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

/** By the numbers of their listings. */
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
    // An offer that isn't paid has bought nothing.
    const isOpenOffer = type === TradeType.counterOffer && State === OrderState.unpaid;
    const isOld = getTotalTime(order.CreateTime) < serverClock(search.since ?? 0);
    return State === OrderState.cancelled || isOpenOffer || isOld ? undefined : listingOf(order, game, search);
  },
};

const { unpaid, handOver, running, returning, overdue, arbitration } = LeaseState;
/** Leases only name their items. */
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

/** The user's orders to rent an item that aren't paid yet. */
export async function findUnpaidLeases(asset: string, game: string): Promise<RentOrderRecord[]> {
  const sent = { ...leases.queryFor(game, 1), Status: [String(unpaid)] };
  const answer = await callApi(getRentOrders, sent, { quiet: true });
  return (answer?.PageResult ?? []).filter(({ AssetId }) => sameId(AssetId, asset));
}

/**
 * Goes through the latest orders of these games until there is one of each subject. Servers send numbers as such, and as texts. An order that
 * can't be read doesn't hide the others; but it may be the one that is missing.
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
      // Servers may leave out rows of any page: one that isn't full needn't be the last.
      seen += rows.length;
      if (!rows.length || seen >= (read?.TotalRecord || Infinity)) break;
    }
  };
  await Promise.all(games.map(lookIn));
  if (unread[0] && found.size < wanted.length) throw unread[0].reason;
  return [...found.values()];
}

/**
 * The user's own orders of listings that were on sale a moment ago, whichever game is selected; none unless all of them were ordered. So
 * they are among the latest, and not older than a day: of most users, that leaves few whose listing has to be asked for.
 */
export async function findOwnOrders(goodsNums: readonly Id[], options: CallOptions = {}): Promise<OrderRecord[]> {
  const latest = { ...options, since: Date.now() - day };
  const orders = await find(purchases, [CS2, DOTA2], goodsNums, goodsNums.length + PAGE / 2, latest);
  return orders.length < goodsNums.length ? [] : orders;
}

/** Where they can be seen: the page of a single one, or the list. */
export const pageOfOwn = ([order, ...others]: readonly OrderRecord[]): ReturnType<typeof pageOfOrder> =>
  order && (others.length ? ['/OrderBuyListController', { roleType: 0, index: 0 }] : pageOfRecord(order, Role.buyer));

/** The numbers of those whose Steam offer the seller sends. */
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
      // The page of a listing may be opened long after. Without its item, only the latest orders are looked through.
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

/** For the page of a listing that is gone: that of the order which the user has made of it. */
export function useOwnOrder({ num, game, side, asset = '' }: GoneListing, isGone: boolean) {
  const when = useIsSignedIn() && isGone;
  const { order, ...purchase } = useOrder(purchases, { game, subject: num, asset }, when && side !== 'rent');
  const { order: lease, ...rent } = useOrder(leases, { game, subject: asset, asset }, when && side === 'rent');
  return lease
    ? { ...rent, page: pageOfOrder({ orderIds: [lease.OrderId], tradeKind: TradeType.rent }) }
    : { ...(side === 'rent' ? rent : purchase), page: pageOfOwn(order ? [order] : []) };
}
