import { CS2, getGame } from '@/core/account/selectedGame';
import type { PagedOptions } from '@/core/net/pagedQuery';
import { prefetchList } from '@/core/net/pagedList';
import { prefetch } from '@/core/net/queries';
import { getNewItemTypes, getNewRentItemTypes, idOfType, type SKUInfo } from '@/core/api/market';
import { getMenus } from '@/core/api/homeMenu';
import { getAdverts, getScrollNotices } from '@/core/api/notices';
import { stored } from '@/core/store';
import type { MarketType } from './marketParams';

/**
 * Home's first requests. The start sends them before home's code has loaded,
 * so this file must not import components.
 */
type Floors = { GoodsList: SKUInfo[] | null }[];

const newest: Record<MarketType, typeof getNewItemTypes> = { buy: getNewItemTypes, rent: getNewRentItemTypes };
const count = 40;

/** Set after pulling to refresh, until the app goes to the background: requests then bypass the server's cache. */
let isReloading = false;
export const reloadNewest = (isOn: boolean): void => void (isReloading = isOn);

/** The newest item types, as a paged list with one page. */
export const newestOf = (type: MarketType, gameId: string) => ({
  call: newest[type],
  conditions: type === 'buy' ? { count, gameId } : { count },
  options: {
    idOf: idOfType,
    pageSize: count,
    scope: gameId,
    paging: () => (type === 'buy' && isReloading ? { reload: true } : {}),
    rowsOf: (floors) => floors[0]?.GoodsList,
    totalOf: (floors) => floors[0]?.GoodsList?.length ?? 0,
    empty: [],
  } satisfies PagedOptions<SKUInfo, Floors>,
});

export const advertTypes: Record<MarketType, { adTypes: string }> = { buy: { adTypes: '9' }, rent: { adTypes: '10' } };
export const noticeQuery = { noticeType: 1 } as const;

/** The initial page of home: the last selected one, if the game has more than one. */
export const firstPage = (gameId: string): 0 | 1 =>
  gameId === CS2 && stored.get('HomeLastSelectIndexKey') === 1 ? 1 : 0;

/** Sends home's first requests, starting with the rows. Resolves when all have ended. */
export async function prefetchHome(): Promise<void> {
  const gameId = getGame();
  const type = firstPage(gameId) === 1 ? 'rent' : 'buy';
  const { call, conditions, options } = newestOf(type, gameId);
  await Promise.all([
    prefetchList(call, conditions, options),
    prefetch(getAdverts, advertTypes[type]),
    gameId === CS2 && prefetch(getMenus, undefined),
    prefetch(getScrollNotices, noticeQuery),
  ]);
}
