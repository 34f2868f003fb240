import { prefetch, prefetchList, type PagedOptions } from '@/core/net/queries';
import { getNewItemTypes, getNewRentItemTypes, type SKUInfo } from '@/core/api/market';
import { getAdverts, getScrollNotices } from '@/core/api/notices';
import { stored } from '@/core/store';
import { getMenus } from './api';
import type { MarketType } from './marketParams';

/**
 * What home asks for when it opens. The start sends these questions before home's code is there,
 * so this file loads nothing that draws.
 */
type Floors = { GoodsList: SKUInfo[] }[];

const newest: Record<MarketType, typeof getNewItemTypes> = { buy: getNewItemTypes, rent: getNewRentItemTypes };
const count = 40;

/** A user who pulls wants fresh rows: the server is told until the app has been in the background. */
let isReloading = false;
export const reloadNewest = (isOn: boolean): void => void (isReloading = isOn);

/** The newest item types of a page, as one page of a list. */
export const newestOf = (type: MarketType, gameId: string) => ({
  call: newest[type],
  conditions: type === 'buy' ? { count, gameId } : { count },
  options: {
    idOf: ({ Id }) => Id,
    pageSize: count,
    scope: gameId,
    paging: () => (type === 'buy' && isReloading ? { reload: true } : {}),
    rowsOf: (floors) => floors?.[0]?.GoodsList,
    totalOf: (floors) => floors?.[0]?.GoodsList?.length ?? 0,
  } satisfies PagedOptions<SKUInfo, Floors>,
});

export const advertTypes: Record<MarketType, { adTypes: string }> = { buy: { adTypes: '9' }, rent: { adTypes: '10' } };
export const noticeQuestion = { noticeType: 1 } as const;

export const isCs2 = (gameId: string | undefined): boolean => gameId === '730';

/** The page that home opens with, and that is in front in it: the last one, where the game has more than one. */
export const firstPage = (gameId: string | undefined): 0 | 1 =>
  isCs2(gameId) && stored.get('HomeLastSelectIndexKey') === 1 ? 1 : 0;

/** Sends home's first questions: the rows first, since they are what people wait for. Ends when all are answered, or can't be. */
export async function prefetchHome(): Promise<void> {
  const gameId = stored.get('SELECTGAME')?.SteamGameID;
  if (!gameId) return;
  const type = firstPage(gameId) === 1 ? 'rent' : 'buy';
  const { call, conditions, options } = newestOf(type, gameId);
  await Promise.all([
    prefetchList(call, conditions, options),
    prefetch(getAdverts, advertTypes[type]),
    isCs2(gameId) && prefetch(getMenus, undefined),
    prefetch(getScrollNotices, noticeQuestion),
  ]);
}
