import { useState } from 'react';
import { isEmptyZero } from '@/core/helpers/checks';
import type { GoodsTypeCondition, PropertyCondition } from '@/core/api/market';
import { frontPage } from '@/core/navigation/page';
import type { Colours } from '@/core/theme/colours';
import type { PackageQuery } from './api';

/** The filter's sections, named by the key of their title; groups of properties by their own key. */
export type PackageFilterSection =
  'leixing' | 'goods_num_range' | 'kc_average_wear_range' | 'total_price_range' | 'sy_sort' | 'Rarity' | 'Exterior';

/** The selection in the package filter. A list keeps nothing else: its query, its icon and the filter's next opening derive from it. */
export interface PackageFilterResult {
  /** The section that was open. */
  selectItemData?: PackageFilterSection;
  goodsType: GoodsTypeCondition[];
  /** The number of items. Open bounds are empty or 0, here and in the next fields. */
  startNum: number | string;
  endNum: number | string;
  /** The average wear; an untouched field shows "0.". */
  startWear: number | string;
  endWear: number | string;
  /** The price of the whole package, in yuan. */
  startPrice: number | string;
  endPrice: number | string;
  /** 0 none, 4 total price, 5 average wear, 15 discount, 16 number of items. */
  sort: number;
  /** 1 ascending, 2 descending. */
  sortType: number;
  property: PropertyCondition[];
}

/** The empty selection, used at first and after a reset. */
export const noPackageFilter: PackageFilterResult = {
  goodsType: [],
  startNum: '',
  endNum: '',
  startWear: '0.',
  endWear: '0.',
  startPrice: '',
  endPrice: '',
  sort: 0,
  sortType: 2,
  property: [],
};

/** The list that opens the filter: 1 the package zone, 2 one's own packages, 3 the packages of an item, 4 the items won from cases. */
export type PackageFilterEntry = 1 | 2 | 3 | 4;

/** The parameters of "/CommonPackageFillter": the list's selection, and the callbacks for the result. */
export interface PackageFilterParams extends Partial<PackageFilterResult> {
  comeInType: PackageFilterEntry;
  /** The colours of the opener, if it doesn't use the theme's. */
  colours?: Colours;
  /** Called with the selection after the filter has closed. */
  onSureRestClick: (selection: PackageFilterResult) => void;
  onRestClick: () => void;
}

export const getGotoPackageFillter = (params: PackageFilterParams): void =>
  frontPage().navigate('/CommonPackageFillter', params);

const bound = (value: number | string) => (isEmptyZero(value) ? 0 : value);

/** The filter as query fields for packages. */
export const packageFields = (chosen: PackageFilterResult) =>
  ({
    GoodsType: chosen.goodsType,
    MinAssetCount: bound(chosen.startNum),
    MaxAssetCount: bound(chosen.endNum),
    MinAvgPaintWear: bound(chosen.startWear),
    MaxAvgPaintWear: bound(chosen.endWear),
    MinPrice: bound(chosen.startPrice),
    MaxPrice: bound(chosen.endPrice),
  }) satisfies Partial<PackageQuery>;

/** The package filter of a list. `fields` goes into the query, `isOn` highlights the icon, `open` opens the filter. */
export function usePackageFilter(comeInType: PackageFilterEntry) {
  const [selection, setSelection] = useState(noPackageFilter);
  const { GoodsType, ...bounds } = packageFields(selection);
  const isOn = GoodsType.length > 0 || Object.values(bounds).some((each) => each !== 0);
  const reset = () => setSelection(noPackageFilter);
  return {
    selection,
    fields: { GoodsType, ...bounds },
    isOn,
    /** Resets the filter, for lists without results; `undefined` while it is off. */
    clear: isOn ? reset : undefined,
    open: () =>
      getGotoPackageFillter({
        ...selection,
        comeInType,
        onSureRestClick: setSelection,
        onRestClick: reset,
      }),
  };
}
