import { isEmptyZero } from '@/core/helpers/checks';
import { checkNumberInput } from '@/core/helpers/typing';
import type { GoodsTypeGroup } from '@/core/api/filters';
import type { LookUp, TextKey } from '@/core/i18n/texts';
import { pricesOf, rangeLabel, typeLabels, valueLabels } from '@/trade/goodsFilter/choices';
import type { GoodsLists } from '@/trade/goodsFilter/lists';
import type { PackageFilterEntry, PackageFilterResult, PackageFilterSection } from '@/trade/packages/filter';

const ranges = ['goods_num_range', 'kc_average_wear_range', 'total_price_range'] as const;

/** The sections of each list's filter, in display order. */
export const sectionsOf: Record<PackageFilterEntry, readonly PackageFilterSection[]> = {
  1: ['leixing', ...ranges],
  2: ['leixing', ...ranges, 'sy_sort'],
  3: ranges,
  4: ['leixing', 'Rarity', 'Exterior'],
};

/** The item types that cases can drop. */
const inCases = [
  'CSGO_Type_Knife',
  'Type_Hands',
  'CSGO_Type_Rifle',
  'CSGO_Type_Pistol',
  'CSGO_Type_SMG',
  'CSGO_Type_Shotgun',
  'CSGO_Type_Machinegun',
];
export const typesFor = (entry: PackageFilterEntry, types: readonly GoodsTypeGroup[]): GoodsTypeGroup[] =>
  types.filter(({ Type }) => entry !== 4 || inCases.includes(Type));

/** The sorts with the keys of their titles. */
export const sorts = [
  { sort: 4, sortType: 2, name: 'sort_totalmoeny_des_arrow' },
  { sort: 4, sortType: 1, name: 'sort_totalmoeny_ase_arrow' },
  { sort: 5, sortType: 2, name: 'sort_average_wear_des_arrow' },
  { sort: 5, sortType: 1, name: 'sort_average_wear_ase_arrow' },
  { sort: 15, sortType: 2, name: 'sort_discount_des_arrow' },
  { sort: 16, sortType: 2, name: 'sort_num_des_arrow' },
  { sort: 16, sortType: 1, name: 'sort_num_ase_arrow' },
] as const satisfies readonly { sort: number; sortType: 1 | 2; name: TextKey }[];

const getSortTile = ({ sort, sortType }: Pick<PackageFilterResult, 'sort' | 'sortType'>): TextKey | undefined =>
  sorts.find((each) => each.sort === sort && each.sortType === sortType)?.name;

/** The names of the choices in a section. */
export function labelsOf(
  section: PackageFilterSection,
  chosen: PackageFilterResult,
  lists: Pick<GoodsLists, 'types' | 'properties'> | undefined,
  t: LookUp,
): string[] {
  switch (section) {
    case 'leixing':
      return typeLabels(lists?.types ?? [], chosen.goodsType);
    case 'goods_num_range':
      return [rangeLabel(chosen.startNum, chosen.endNum)];
    case 'kc_average_wear_range':
      return [rangeLabel(chosen.startWear, chosen.endWear)];
    case 'total_price_range':
      return [rangeLabel(chosen.startPrice, chosen.endPrice)];
    case 'sy_sort': {
      const name = getSortTile(chosen);
      return name ? [t(name)] : [];
    }
    default:
      return valueLabels(lists?.properties ?? [], chosen.property, section);
  }
}

const MOST_ITEMS = 100;
/** Cleans up a typed number of items, which is 100 at most. */
export function typedCount(typed: string): string {
  const text = checkNumberInput(typed).replace(/^0+(?=\d)/, '');
  return Number(text) >= MOST_ITEMS ? String(MOST_ITEMS) : text;
}

type Bound = number | string;
/** Raises a bound to 2, since a package holds at least two items. */
const count = (bound: Bound): Bound => (bound === '' ? '' : Math.max(2, Number(bound)));
const wear = (bound: Bound): Bound => (isEmptyZero(bound) ? 0 : bound);

/** The filter's result, as the list gets it. */
export const resultOf = (chosen: PackageFilterResult, selectItemData: PackageFilterSection): PackageFilterResult => ({
  ...chosen,
  selectItemData,
  startNum: count(chosen.startNum),
  endNum: count(chosen.endNum),
  startWear: wear(chosen.startWear),
  endWear: wear(chosen.endWear),
  ...pricesOf(chosen),
});
