import type { LookUp, TextKey } from '@/core/i18n/texts';
import { sameId } from '@/core/helpers/sameId';
import { rangeLabel, typeLabels, valueLabels } from '@/trade/goodsFilter/choices';
import type { GoodsLists } from '@/trade/goodsFilter/lists';
import type { GoodsFilterSection, GoodsFilterSelection } from '@/trade/goodsFilter/selection';

/** The trade states by their code. */
export const tradeStates = {
  1: 'kc_wait_shangjia',
  2: 'kc_lenque_zhong',
  3: 'kc_shangjia_zhong',
  4: 'kc_no_trade',
  5: 'kc_trade_zhong',
} as const satisfies Record<number, TextKey>;
export const guarantees = { '1': 'mind_buy', '2': 'second_consum' } as const satisfies Record<string, TextKey>;

/** The title of a section. Groups of properties have titles from the server, since new groups may be added there. */
export const titleOf = (section: GoodsFilterSection, { properties }: GoodsLists, t: LookUp): string =>
  properties.find(({ Key }) => Key === section)?.KeyName ?? t(section as TextKey);

/** The names of the selected options in a section. */
export function labelsOf(
  section: GoodsFilterSection,
  selection: GoodsFilterSelection,
  { types, properties, colours, hotSkins }: GoodsLists,
  t: LookUp,
): string[] {
  switch (section) {
    case 'kc_my_fillter':
      return [];
    case 'leixing':
    case 'gota2_hero':
      return typeLabels(types, selection.goodsType);
    case 'hot_skin_fillter': {
      const skins = hotSkins.flatMap(({ SubTypeSkins }) => SubTypeSkins);
      return selection.skinId.flatMap((id) => skins.findLast(({ SkinId }) => sameId(SkinId, id))?.SkinName ?? []);
    }
    case 'yinhua_gun':
      return selection.stickerList.length ? [t('sy_yinhuazidingyi')] : [];
    case 'pendant_gun':
      return selection.pendantStickerList.length ? [t('sy_pendantzidingyi')] : [];
    case 'kc_color':
      return colours.filter(({ Key }) => selection.tempArrColorKey.includes(Key)).map(({ Name }) => Name);
    case 'sy_mosunqujian':
      return [rangeLabel(selection.tempStartWear, selection.tempEndWear)];
    case 'kc_price_range':
      return [rangeLabel(selection.startPrice, selection.endPrice)];
    case 'kc_trade_stats': {
      const state = tradeStates[selection.tradable as keyof typeof tradeStates];
      return state ? [t(state)] : [];
    }
    case 'transaction_guarantee':
      return selection.guaranteeStatus ? [t(guarantees[selection.guaranteeStatus])] : [];
    default:
      return valueLabels(properties, selection.property, section);
  }
}
