import type { GoodsPropertyGroup, GoodsPropertyValue } from '@/core/api/filters';
import type { GoodsLists } from '@/trade/goodsFilter/lists';
import type { GoodsFilterEntry, GoodsFilterSection } from '@/trade/goodsFilter/selection';

/** The sections before and after the game's groups of properties. */
type Frame = readonly [before: readonly GoodsFilterSection[], after: readonly GoodsFilterSection[]];

const market: Frame = [
  ['leixing', 'hot_skin_fillter', 'yinhua_gun', 'pendant_gun'],
  ['kc_color', 'kc_price_range'],
];
const shop: Frame = [
  ['leixing', 'yinhua_gun', 'pendant_gun'],
  ['kc_color', 'kc_price_range'],
];
const own: Frame = [
  ['leixing', 'hot_skin_fillter'],
  ['kc_color', 'sy_mosunqujian', 'kc_price_range'],
];

const cs2: Record<Exclude<GoodsFilterEntry, '13'>, Frame> = {
  '0': [['leixing'], []],
  '1': [['leixing', 'yinhua_gun', 'pendant_gun'], ['sy_mosunqujian']], // a shop's search, filtered before
  '2': market, // for rent
  '3': [market[0], [...market[1], 'transaction_guarantee']], // for sale
  '4': [own[0], [...own[1], 'kc_trade_stats']], // inventory
  '5': [['leixing'], own[1]], // stock that purchase requests ask for
  '6': own, // one's own sales and rents
  '7': market, // item types for a purchase request
  '8': shop, // a shop's search
  '9': shop, // a shop's sales
  '10': [shop[0], own[1]], // a shop's rents
  '11': [['leixing'], []], // trade-up
  '12': own, // purchase requests
  '14': [['leixing'], ['kc_color']], // accounts for rent
  '15': [['leixing'], ['kc_color']], // rise and fall of the inventory
  '16': [own[0], ['kc_color', 'sy_mosunqujian']], // what is rented out
};

const withPrice: readonly GoodsFilterEntry[] = ['2', '3', '4', '5', '6', '7', '8', '9', '10', '12'];

const dota = (entry: GoodsFilterEntry): Frame => [
  ['gota2_hero'],
  [
    ...(withPrice.includes(entry) ? (['kc_price_range'] as const) : []),
    ...(entry === '4' ? (['kc_trade_stats'] as const) : []),
  ],
];

const withSaved: readonly GoodsFilterEntry[] = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '12', '13', '16'];

/** Whether the user can save filters for this list. */
export const offersSaved = (entry: GoodsFilterEntry, isDota: boolean, isSignedIn: boolean): boolean =>
  isSignedIn && !isDota && withSaved.includes(entry);

/** The sections of a list's filter, in order. */
export function sectionsOf(
  entry: GoodsFilterEntry,
  isDota: boolean,
  isSignedIn: boolean,
  properties: readonly GoodsPropertyGroup[],
): GoodsFilterSection[] {
  const saved: GoodsFilterSection[] = offersSaved(entry, isDota, isSignedIn) ? ['kc_my_fillter'] : [];
  const keys = properties.map(({ Key }) => Key);
  if (entry === '13') return [...saved, ...keys.filter((key) => key === 'ItemSet')];
  const [before, after] = isDota ? dota(entry) : cs2[entry];
  return [...saved, ...before, ...keys, ...after];
}

/** The section to open first: the last open one, if the list has it. */
export const firstSection = (
  sections: readonly GoodsFilterSection[],
  wanted: GoodsFilterSection | undefined,
): GoodsFilterSection | undefined =>
  sections.find((section) => section === wanted) ??
  sections.find((section) => section !== 'kc_my_fillter') ??
  sections[0];

/** Only weapons, knives and gloves can be traded up. */
const tradeUpTypes = [
  'CSGO_Type_Rifle',
  'CSGO_Type_Pistol',
  'CSGO_Type_SMG',
  'CSGO_Type_Shotgun',
  'CSGO_Type_Machinegun',
  'CSGO_Type_Knife',
  'Type_Hands',
];

/** The property values that such items can have. */
const tradeUpValues: Partial<Record<GoodsPropertyGroup['Key'], readonly string[]>> = {
  Rarity: [
    'Rarity_Ancient_Weapon',
    'Rarity_Legendary_Weapon',
    'Rarity_Mythical_Weapon',
    'Rarity_Rare_Weapon',
    'Rarity_Uncommon_Weapon',
    'Rarity_Common_Weapon',
  ],
  Exterior: ['WearCategory0', 'WearCategory1', 'WearCategory2', 'WearCategory3', 'WearCategory4'],
  Quality: ['normal', 'strange', 'tournament', 'unusual', 'unusual_strange'],
};

/** The types and property values that a list's filter offers. */
export function offered(
  lists: GoodsLists,
  entry: GoodsFilterEntry,
  t: (key: 'agent_collections' | 'special_material') => string,
): GoodsLists {
  if (entry === '13') {
    // Agents can't be traded up. They can only be recognised by the heading of their group.
    const isAgent = (value: GoodsPropertyValue) => value.GroupName === t('agent_collections');
    return {
      ...lists,
      properties: lists.properties.map((group) => ({
        ...group,
        Infos: group.Infos.filter((value) => !isAgent(value)),
      })),
    };
  }
  if (entry !== '11') return lists;
  const gold: GoodsPropertyValue = {
    Value: 'Rarity_Gold',
    ValueName: t('special_material'),
    Color: '#e61809',
    Sort: 3,
    IsShow: true,
    IsQuery: true,
    GroupName: '',
  };
  return {
    ...lists,
    types: lists.types.filter(({ Type }) => tradeUpTypes.includes(Type)),
    properties: lists.properties.map((group) => {
      const kept = group.Infos.filter(({ Value }) => tradeUpValues[group.Key]?.includes(Value) ?? true);
      return { ...group, Infos: group.Key === 'Rarity' ? [gold, ...kept] : kept };
    }),
  };
}
