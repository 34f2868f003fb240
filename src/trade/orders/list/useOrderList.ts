import { useGame } from '@/core/account/selectedGame';
import type { Seconds } from '@/core/api/orders';
import type { Call, Page } from '@/core/contract';
import { usePagedList, type PagedResult } from '@/core/net/pagedList';
import { reload } from '@/core/net/reload';
import { secondsOf } from '../stateLine';
import type { Conditions } from '@/core/net/pagedQuery';

/** A type of orders: how they are loaded, and how their rows are updated. Must be a constant. */
export interface OrderSource<Sent, Row extends object> {
  call: Call<Sent, Page<Row>>;
  idOf: (row: Row) => string;
  /**
   * Adds data from other requests to a page's orders: item details, Steam offers, the latest states. If one of them
   * fails, its data are missing. `game` is the page's game.
   */
  enrich?: (rows: readonly Row[], signal: AbortSignal, game: string) => Promise<readonly Row[]>;
  /** Loads the new state of an order whose countdown has ended. If this is missing, the list reloads. */
  latest?: (row: Row) => Promise<Partial<Row> | undefined>;
  paging?: (index: number, size: number) => object;
}

export type OrderRow<Row> = Row & {
  /** When the row's times were loaded, by the phone's clock. Its countdown starts there. */
  answeredAt: number;
  /** The order now belongs to another tab, so it is hidden. */
  hasLeft?: boolean;
};

export interface OrderListOptions<Sent, Row> {
  conditions: Conditions<Sent>;
  /** Identifies the tab. Its rows stay while another filter or search loads. */
  scope?: string;
  /** Whether an order still belongs to this tab after its state has changed. By default it does. */
  belongs?: (row: Row) => boolean;
}

interface OrderListResult<Row> extends PagedResult<OrderRow<Row>> {
  /** Call it when an order's countdown has ended, to load its new state. */
  follow: (row: Row) => void;
}

interface Times {
  ExceptionTime?: Seconds;
  ToTalSec?: Seconds;
}

/** The remaining times of a row. An ended countdown is 0, and the other one continues. */
function timesLeft({ answeredAt, ExceptionTime, ToTalSec }: OrderRow<Times>) {
  const passed = Math.floor((Date.now() - answeredAt) / 1000);
  const leftOf = (time: Seconds | undefined) => Math.max(0, secondsOf(time) - passed);
  return { ExceptionTime: leftOf(ExceptionTime), ToTalSec: leftOf(ToTalSec) };
}

/** A paged list of orders. Orders whose state no longer fits the tab disappear. */
export function useOrderList<Sent, Row extends object>(
  source: OrderSource<Sent, Row>,
  { conditions, scope = '', belongs = () => true }: OrderListOptions<Sent, Row>,
): OrderListResult<Row> {
  const game = useGame();
  const { call, idOf, paging } = source;
  /**
   * Rows that were outside of the tab from the start stay, since the server has put them there. Only a change hides a
   * row.
   */
  const rowOf = (before: Row & { hasLeft?: boolean }, now: Row): OrderRow<Row> => ({
    ...now,
    answeredAt: Date.now(),
    hasLeft: !belongs(now) && (before.hasLeft || belongs(before)),
  });
  const list = usePagedList<Sent, Page<Row>, OrderRow<Row>>(call, conditions, {
    idOf,
    scope,
    paging,
    enrich: async (page, signal) => {
      const rows = page.PageResult;
      const whole = rows.length && source.enrich ? await source.enrich(rows, signal, game) : rows;
      return { ...page, PageResult: rows.map((row, at) => rowOf(row, whole[at] ?? row)) };
    },
  });

  const rows = list.rows.filter(({ hasLeft }) => !hasLeft);
  const ask = async (row: Row) => {
    const news = await source.latest?.(row).catch(() => undefined);
    if (!news) return reload();
    let hasLeft = false;
    // The list may have reloaded in the meantime, so the current row is updated.
    list.editAll((now) => {
      if (idOf(now) !== idOf(row)) return undefined;
      // If the response has no new times, the countdowns continue instead of restarting.
      const next = rowOf(now, { ...now, ...timesLeft(now), ...news });
      hasLeft = !!next.hasLeft;
      return next;
    });
    const isLast = hasLeft && rows.every((each) => idOf(each) === idOf(row));
    return isLast ? reload([call]) : undefined;
  };
  return { ...list, rows, follow: (row) => void ask(row) };
}
