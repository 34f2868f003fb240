import type { TextKey, TextValues } from '@/core/i18n/texts';
import { noConditions, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import { styleName, tierName } from '@/trade/propertyFilter/names';
import type { PropertyFilterSection } from '@/trade/propertyFilter/params';
import type { ItemGroups } from '../groups';
import {
  coolDownSorts,
  isCoolDownSort,
  orderOf,
  sortsFor,
  type CoolDownSortKey,
  type SortKey,
  type Sorting,
} from './sorts';

type Look = (key: TextKey, values?: TextValues) => string;

/** A line of a menu, which sorts, sets conditions, or opens a section of the property filter. */
export interface Choice {
  title: string;
  sorting?: { by: Sorting };
  conditions?: Partial<PropertyFilterConditions>;
  opens?: PropertyFilterSection;
}

/** A button of the bar above a list, with its menu. */
export interface Menu {
  id: 'sort' | 'wear' | 'fade' | 'style' | 'coolDown' | 'tier';
  title: string;
  /** The highlighted arrow. */
  order: 0 | 1 | 2;
  /** It sets a condition. */
  isOn: boolean;
  choices: Choice[];
  /** -1: none of them. */
  selected: number;
}

const fadePresets = [
  ['80', '90'],
  ['90', '93'],
  ['93', '95'],
  ['95', '97'],
  ['97', '99'],
  ['99', '100'],
] as const;

/** "0.15-0.18", "≥0.15" or "≤0.18"; empty when both ends are open. */
function rangeOf(from: string, to: string, unit = ''): string {
  if (from && to) return `${from}${unit}-${to}${unit}`;
  return from ? `≥${from}${unit}` : to ? `≤${to}${unit}` : '';
}

const arrowOf = (sorting: Sorting): 0 | 1 | 2 =>
  sorting && sorting !== 'sy_default' ? (orderOf(sorting).SortType as 1 | 2) : 0;

/** The bar's buttons for the item's variants. `conditions` include the ones that the lists share. */
export function menusOf(
  groups: ItemGroups,
  conditions: PropertyFilterConditions,
  sorting: Sorting,
  hasCoolDown: boolean,
  t: Look,
): Menu[] {
  const { wearGroup, styleGroup, supportFade, tierGroup } = groups;
  const {
    startWear,
    endWear,
    startFade,
    endFade,
    style,
    paintSeed,
    selectedTier,
    startCDTime,
    endCDTime,
    inputCDTime,
  } = conditions;
  const custom = (opens: PropertyFilterSection): Choice => ({ title: t('sy_zidingyi'), opens });
  const menu = (id: Menu['id'], name: TextKey, chosen: string, choices: Choice[], selected: number): Menu => ({
    id,
    title: chosen || t(name),
    order: 0,
    isOn: !!chosen,
    choices,
    selected: selected < 0 && !chosen ? 0 : selected,
  });

  const sortKeys = sortsFor({ hasWear: wearGroup.length > 0, hasFade: supportFade });
  const sorted = isCoolDownSort(sorting) ? undefined : sorting;
  const menus: Menu[] = [
    {
      id: 'sort',
      title: t(sorted ?? 'sy_sort'),
      order: arrowOf(sorted),
      isOn: false,
      choices: sortKeys.map((by) => ({ title: t(by), sorting: { by } })),
      selected: sortKeys.indexOf(sorted as SortKey),
    },
  ];
  if (wearGroup.length) {
    const ranges = wearGroup.map(({ StartValue, EndValue }) => ({
      startWear: String(StartValue),
      endWear: String(EndValue),
    }));
    menus.push(
      menu(
        'wear',
        'sy_mosunqujian',
        rangeOf(startWear, endWear),
        [
          { title: t('ob_all'), conditions: { startWear: '', endWear: '' } },
          ...ranges.map((range) => ({ title: rangeOf(range.startWear, range.endWear), conditions: range })),
          custom('sy_mosunqujian'),
        ],
        ranges.findIndex((range) => range.startWear === startWear && range.endWear === endWear) + 1 || -1,
      ),
    );
  }
  if (supportFade) {
    menus.push(
      menu(
        'fade',
        'sy_jianbianqujian',
        rangeOf(startFade, endFade, '%'),
        [
          { title: t('ob_all'), conditions: { startFade: '', endFade: '' } },
          ...fadePresets.map(([from, to]) => ({
            title: rangeOf(from, to, '%'),
            conditions: { startFade: from, endFade: to },
          })),
          custom('sy_jianbianqujian'),
        ],
        fadePresets.findIndex(([from, to]) => from === startFade && to === endFade) + 1 || -1,
      ),
    );
  }
  if (styleGroup.length) {
    const choices = [
      { title: t('ob_all'), conditions: { style: '' } },
      ...styleGroup.map((each) => ({ title: styleName(each, t), conditions: { style: each } })),
    ];
    menus.push(
      menu('style', 'sy_kuanshiyaoqiu', style && styleName(style, t), choices, styleGroup.indexOf(style) + 1 || -1),
    );
  }
  if (hasCoolDown) {
    const keys = Object.keys(coolDownSorts) as CoolDownSortKey[];
    const cooling = isCoolDownSort(sorting) ? sorting : undefined;
    const days = rangeOf(startCDTime, endCDTime || inputCDTime);
    menus.push({
      id: 'coolDown',
      title: days ? t('count_days', { count: days }) : t(cooling ?? 'cd_title'),
      order: arrowOf(cooling),
      isOn: !!days,
      choices: [
        { title: t('sy_default'), sorting: { by: undefined } },
        ...keys.map((by) => ({ title: t(by), sorting: { by } })),
      ],
      selected: cooling ? keys.indexOf(cooling) + 1 : -1,
    });
  }
  if (tierGroup.length) {
    const none = { paintSeed: noConditions.paintSeed, selectedTier: noConditions.selectedTier };
    const choices = [
      { title: t('no_limit'), conditions: none },
      ...tierGroup.map((tier) => ({ title: tierName(tier), conditions: { ...none, selectedTier: tier } })),
      custom('sy_paintseed2'),
    ];
    menus.push(
      menu(
        'tier',
        'sy_cuihuodangwei',
        paintSeed || tierName(selectedTier),
        choices,
        tierGroup.indexOf(selectedTier) + 1 || -1,
      ),
    );
  }
  return menus;
}
