import { useState } from 'react';
import { usePagedList } from '@/core/net/pagedList';
import type { TextKey } from '@/core/i18n/texts';
import { findPackages, type PackageGoods } from './api';
import { usePackageFilter, type PackageFilterEntry } from './filter';

/** The sorts by the keys of their titles. `SortType`: 1 ascending, 2 descending. */
export const packageSorts = [
  { name: 'sy_default', Sort: 0, SortType: 2 },
  { name: 'sy_zuixinshangjia', Sort: 1, SortType: 2 },
  { name: 'package_discount_des_order', Sort: 15, SortType: 2 },
  { name: 'package_discount_asc_order', Sort: 15, SortType: 1 },
] as const satisfies readonly { name: TextKey; Sort: number; SortType: 1 | 2 }[];

export const idOfPackage = ({ GoodsNum }: PackageGoods): string => GoodsNum;

interface Options {
  /** Fixed conditions, besides the user's filter. */
  where: { GameId: string } & ({ GoodsName: string } | { HashName: string });
  entry: PackageFilterEntry;
  /** The key of the list's topic. Packages of another scope disappear while new ones load. */
  scope: string;
  forGuests?: number;
  when?: (isAsBegun: boolean) => boolean;
}

/** A list of packages on sale with its sort, its filter, and the switch for packages of one item type. */
export function usePackages({ where, entry, scope, forGuests, when = () => true }: Options) {
  const [sorted, setSorted] = useState<number>();
  const [isOnlySame, setOnlySame] = useState(false);
  const filter = usePackageFilter(entry);
  const { Sort, SortType } = packageSorts[sorted ?? 0]!;
  const { GoodsType, ...bounds } = filter.fields;
  const isAsBegun = !sorted && !isOnlySame && !filter.isOn;
  const list = usePagedList(
    findPackages,
    {
      ...('HashName' in where ? where : { ...where, GoodsType }),
      ...bounds,
      AssetGroupCount: isOnlySame ? '1' : '0',
      Sort,
      SortType,
    },
    { idOf: idOfPackage, scope, forGuests, when: when(isAsBegun) },
  );
  return {
    list,
    filter,
    isAsBegun,
    /** The index of the selected sort, if any. */
    sorted,
    onSort: setSorted,
    isOnlySame,
    onOnlySame: () => setOnlySame(!isOnlySame),
  };
}
