import type { LookUp } from '@/core/i18n/texts';
import { fadePresets, noConditions, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { styleName, tierName } from '@/trade/propertyFilter/names';
import type { PropertyFilterSection } from '@/trade/propertyFilter/params';
import type { ItemGroups } from '../groups';
import type { ListSettings } from './settings';
import {
  coolDownSorts,
  isCoolDownSort,
  orderOf,
  sortsFor,
  type CoolDownSortKey,
  type SortKey,
  type Sorting,
} from './sorts';

/** A line of a menu. Only one of the optional fields is set. */
export interface Choice {
  title: string;
  sorting?: { by: Sorting };
  conditions?: Partial<PropertyFilterConditions>;
  opens?: PropertyFilterSection;
  /** For purchase requests: only shows those without a condition for wear. */
  isAnyWear?: true;
}

/** A button of the bar above a list, with its menu. */
export interface Menu {
  id: 'sort' | 'wear' | 'fade' | 'style' | 'coolDown' | 'tier';
  title: string;
  /** Which of the sort arrows is highlighted; 0 for none. */
  order: 0 | 1 | 2;
  /** The menu has set a condition, so its button is highlighted. */
  isOn: boolean;
  choices: Choice[];
  /** The index of the selected choice; -1 for none. */
  selected: number;
}

/** Formats a range as "0.15-0.18", "≥0.15" or "≤0.18"; empty if both ends are open. */
function rangeOf(from: string, to: string, unit = ''): string {
  if (from && to) return `${from}${unit}-${to}${unit}`;
  return from ? `≥${from}${unit}` : to ? `≤${to}${unit}` : '';
}

const arrowOf = (sorting: Sorting): 0 | 1 | 2 =>
  sorting && sorting !== 'sy_default' ? (orderOf(sorting).SortType as 1 | 2) : 0;

const custom = (opens: PropertyFilterSection, t: LookUp): Choice => ({ title: t('sy_zidingyi'), opens });

function menu(id: Menu['id'], name: string, chosen: string, choices: Choice[], selected: number): Menu {
  return {
    id,
    title: chosen || name,
    order: 0,
    isOn: !!chosen,
    choices,
    selected: selected < 0 && !chosen ? 0 : selected,
  };
}

/**
 * The menus for wear, fade, style and tier, if the item has them. `conditions` include the ones that all lists share.
 */
export function variantMenus(
  { wearGroup, styleGroup, supportFade, tierGroup }: ItemGroups,
  { startWear, endWear, startFade, endFade, style, paintSeed, selectedTier }: PropertyFilterConditions,
  t: LookUp,
): { wear?: Menu; fade?: Menu; style?: Menu; tier?: Menu } {
  const ranges = wearGroup.map(({ StartValue, EndValue }) => ({
    startWear: String(StartValue),
    endWear: String(EndValue),
  }));
  const noTier = { paintSeed: noConditions.paintSeed, selectedTier: noConditions.selectedTier };
  return {
    wear: ranges.length
      ? menu(
          'wear',
          t('sy_mosunqujian'),
          rangeOf(startWear, endWear),
          [
            { title: t('ob_all'), conditions: { startWear: '', endWear: '' } },
            ...ranges.map((range) => ({ title: rangeOf(range.startWear, range.endWear), conditions: range })),
            custom('sy_mosunqujian', t),
          ],
          ranges.findIndex((range) => range.startWear === startWear && range.endWear === endWear) + 1 || -1,
        )
      : undefined,
    fade: supportFade
      ? menu(
          'fade',
          t('sy_jianbianqujian'),
          rangeOf(startFade, endFade, '%'),
          [
            { title: t('ob_all'), conditions: { startFade: '', endFade: '' } },
            ...fadePresets.map(([from, to]) => ({
              title: rangeOf(from, to, '%'),
              conditions: { startFade: from, endFade: to },
            })),
            custom('sy_jianbianqujian', t),
          ],
          fadePresets.findIndex(([from, to]) => from === startFade && to === endFade) + 1 || -1,
        )
      : undefined,
    style: styleGroup.length
      ? menu(
          'style',
          t('sy_kuanshiyaoqiu'),
          style && styleName(style, t),
          [
            { title: t('ob_all'), conditions: { style: '' } },
            ...styleGroup.map((each) => ({ title: styleName(each, t), conditions: { style: each } })),
          ],
          styleGroup.indexOf(style) + 1 || -1,
        )
      : undefined,
    tier: tierGroup.length
      ? menu(
          'tier',
          t('sy_cuihuodangwei'),
          paintSeed || tierName(selectedTier),
          [
            { title: t('no_limit'), conditions: noTier },
            ...tierGroup.map((tier) => ({ title: tierName(tier), conditions: { ...noTier, selectedTier: tier } })),
            custom('sy_paintseed2', t),
          ],
          tierGroup.indexOf(selectedTier) + 1 || -1,
        )
      : undefined,
  };
}

/** The menu to sort by cool-down, which also has the filter by days. */
function coolDownMenu(
  { startCDTime, endCDTime, inputCDTime }: PropertyFilterConditions,
  sorting: Sorting,
  t: LookUp,
): Menu {
  const keys = Object.keys(coolDownSorts) as CoolDownSortKey[];
  const cooling = isCoolDownSort(sorting) ? sorting : undefined;
  const days = rangeOf(startCDTime, endCDTime || inputCDTime);
  return {
    id: 'coolDown',
    title: days ? t('sale_days', { count: days }) : t(cooling ?? 'cd_title'),
    order: arrowOf(cooling),
    isOn: !!days,
    choices: [
      { title: t('sy_default'), sorting: { by: undefined } },
      ...keys.map((by) => ({ title: t(by), sorting: { by } })),
    ],
    selected: cooling ? keys.indexOf(cooling) + 1 : -1,
  };
}

export const isMenu = (menu: Menu | undefined): menu is Menu => !!menu;

/** The menus above a list of listings. */
export function menusOf(
  groups: ItemGroups,
  conditions: PropertyFilterConditions,
  sorting: Sorting,
  { kind, hasCoolDown }: Pick<ListSettings, 'kind' | 'hasCoolDown'>,
  t: LookUp,
): Menu[] {
  const keys = sortsFor({ wear: groups.wearGroup.length > 0, fade: groups.supportFade }, kind === 'rent');
  const sorted = isCoolDownSort(sorting) ? undefined : sorting;
  const { wear, fade, style, tier } = variantMenus(groups, conditions, t);
  const sort: Menu = {
    id: 'sort',
    title: t(sorted ?? 'sy_sort'),
    order: arrowOf(sorted),
    isOn: false,
    choices: keys.map((by) => ({ title: t(by), sorting: { by } })),
    selected: keys.indexOf(sorted as SortKey),
  };
  return [sort, wear, fade, style, hasCoolDown ? coolDownMenu(conditions, sorting, t) : undefined, tier].filter(isMenu);
}
