import type { ListingQuery } from '@/core/api/market';
import type { TextKey } from '@/core/i18n/texts';

type Order = Pick<ListingQuery, 'Sort' | 'SortType'>;

/** The sorts by the keys of their titles, in menu order. `SortType`: 1 ascending, 2 descending. */
const sorts = {
  sy_default: { Sort: 0, SortType: 1 },
  sy_zuixinshangjia: { Sort: 1, SortType: 2 },
  sy_redujiangxu: { Sort: 10, SortType: 2 },
  sy_jiagejiangxu: { Sort: 4, SortType: 2 },
  sy_jiageshengxu: { Sort: 4, SortType: 1 },
  sy_zujinjiangxu: { Sort: 7, SortType: 2 },
  sy_zujinshengxu: { Sort: 7, SortType: 1 },
  sy_yajinjiangxu: { Sort: 6, SortType: 2 },
  sy_yajinshengxu: { Sort: 6, SortType: 1 },
  sy_mosunjiangxu: { Sort: 5, SortType: 2 },
  sy_mosunshengxu: { Sort: 5, SortType: 1 },
  sy_jianbianjiangxu: { Sort: 9, SortType: 2 },
  sy_jianbianshengxu: { Sort: 9, SortType: 1 },
  sy_fahuoshengxu: { Sort: 11, SortType: 1 },
} as const satisfies Partial<Record<TextKey, Order>>;

/** The sorts by the remaining cool-down. */
export const coolDownSorts = {
  cd_time_up: { Sort: 14, SortType: 1 },
  cd_time_down: { Sort: 14, SortType: 2 },
} as const satisfies Partial<Record<TextKey, Order>>;

export type SortKey = keyof typeof sorts;
export type CoolDownSortKey = keyof typeof coolDownSorts;
/** `undefined` sorts by price, the lowest first. */
export type Sorting = SortKey | CoolDownSortKey | undefined;

export const isCoolDownSort = (sorting: Sorting): sorting is CoolDownSortKey => !!sorting && sorting in coolDownSorts;

export const orderOf = (sorting: Sorting, isRent = false): Order =>
  sorting ? { ...sorts, ...coolDownSorts }[sorting] : isRent ? sorts.sy_zujinshengxu : sorts.sy_jiageshengxu;

/** The server's numbers of the sorts that only sales have (by price), or only rents (by deposit and rent). */
const ofSales: readonly number[] = [4];
const ofRents: readonly number[] = [6, 7];

/** The sorts of the menu. Items without wear or fade don't have those sorts. */
export const sortsFor = (has: { wear: boolean; fade: boolean }, isRent: boolean): SortKey[] =>
  (Object.keys(sorts) as SortKey[]).filter((key) => {
    const { Sort } = sorts[key];
    return (has.wear || Sort !== 5) && (has.fade || Sort !== 9) && !(isRent ? ofSales : ofRents).includes(Sort);
  });
