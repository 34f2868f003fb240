import { useGame } from '@/core/account/selectedGame';
import type { Seconds } from '@/core/api/orders';
import type { Call, Page } from '@/core/contract';
import { usePagedList, type PagedResult } from '@/core/net/pagedList';
import { reload } from '@/core/net/reload';
import { secondsOf } from '../stateLine';
import type { Conditions } from '@/core/net/pagedQuery';

/** A kind of orders: where they come from, and how their rows stay current. Keep it constant. */
export interface OrderSource<Sent, Row extends object> {
  call: Call<Sent, Page<Row>>;
  idOf: (row: Row) => string;
  /** What other calls know of a page's orders: item facts, Steam offers, the latest states. Whatever fails is left out. `game` is that of the page. */
  complete?: (rows: readonly Row[], signal: AbortSignal, game: string) => Promise<readonly Row[]>;
  /** What has become of an order whose countdown has ended. Without it, the list loads again. */
  latest?: (row: Row) => Promise<Partial<Row> | undefined>;
  paging?: (index: number, size: number) => object;
}

/** An order in a list. */
export type OrderRow<Row> = Row & {
  /** When its times came, on the phone's clock: its countdown starts there. */
  answeredAt: number;
  /** It has moved on to another tab. */
  hasLeft?: boolean;
};

export interface OrderListOptions<Sent, Row> {
  conditions: Conditions<Sent>;
  /** Names the tab: its rows stay while another filter or search loads. */
  scope?: string;
  /** Whether an order that has moved on still belongs to this tab. By default it does. */
  belongs?: (row: Row) => boolean;
}

interface OrderListResult<Row> extends PagedResult<OrderRow<Row>> {
  /** An order's countdown has ended: asks what has become of it. */
  follow: (row: Row) => void;
}

interface Times {
  ExceptionTime?: Seconds;
  ToTalSec?: Seconds;
}

/** What is left of a row's times by now. The countdown that has ended is at 0, and any other goes on. */
function timesLeft({ answeredAt, ExceptionTime, ToTalSec }: OrderRow<Times>) {
  const passed = Math.floor((Date.now() - answeredAt) / 1000);
  const leftOf = (time: Seconds | undefined) => Math.max(0, secondsOf(time) - passed);
  return { ExceptionTime: leftOf(ExceptionTime), ToTalSec: leftOf(ToTalSec) };
}

/** Orders page by page. One that moves on leaves for its new tab. */
export function useOrderList<Sent, Row extends object>(
  source: OrderSource<Sent, Row>,
  { conditions, scope = '', belongs = () => true }: OrderListOptions<Sent, Row>,
): OrderListResult<Row> {
  const game = useGame();
  const { call, idOf, paging } = source;
  /** The server put the row into this tab, so only a change can take it out. */
  const rowOf = (before: Row & { hasLeft?: boolean }, now: Row): OrderRow<Row> => ({
    ...now,
    answeredAt: Date.now(),
    hasLeft: !belongs(now) && (before.hasLeft || belongs(before)),
  });
  const list = usePagedList<Sent, Page<Row>, OrderRow<Row>>(call, conditions, {
    idOf,
    scope,
    paging,
    complete: async (page, signal) => {
      const rows = page.PageResult;
      const whole = rows.length && source.complete ? await source.complete(rows, signal, game) : rows;
      return { ...page, PageResult: rows.map((row, at) => rowOf(row, whole[at] ?? row)) };
    },
  });

  const rows = list.rows.filter(({ hasLeft }) => !hasLeft);
  const ask = async (row: Row) => {
    const news = await source.latest?.(row).catch(() => undefined);
    if (!news) return reload();
    let hasLeft = false;
    // The list may have loaded meanwhile: the news go into the row that is there now.
    list.editAll((now) => {
      if (idOf(now) !== idOf(row)) return undefined;
      // Times that the server doesn't name again must not begin again.
      const next = rowOf(now, { ...now, ...timesLeft(now), ...news });
      hasLeft = !!next.hasLeft;
      return next;
    });
    const isLast = hasLeft && rows.every((each) => idOf(each) === idOf(row));
    return isLast ? reload([call]) : undefined;
  };
  return { ...list, rows, follow: (row) => void ask(row) };
}
