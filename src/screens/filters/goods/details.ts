import type { ListedFilter, StickerCatalogItem } from '@/core/api/filters';
import type { LookUp, TextKey } from '@/core/i18n/texts';
import { rangeLabel } from '@/trade/goodsFilter/choices';
import type { GoodsLists } from '@/trade/goodsFilter/lists';
import { labelsOf } from './labels';
import { selectionOf } from './result';

/** The conditions of a saved filter as texts. The names of types and values are the server's, from the time when the filter was saved. */
export function detailsOf(filter: ListedFilter, lists: GoodsLists, t: LookUp): { title: string; text: string }[] {
  const { Filter } = filter;
  const selection = selectionOf(filter, '0');
  const labels = (section: Parameters<typeof labelsOf>[0]) => labelsOf(section, selection, lists, t).join(' ');
  const numbered = (items: readonly StickerCatalogItem[] | null | undefined) =>
    items?.map(({ Name }, at) => `${at + 1}. ${Name || t('nameless')}`).join('\n');
  const values = (key: string) =>
    Filter.Property?.find(({ PropertyKey }) => PropertyKey.Key === key)
      ?.Values?.map(({ ValueName }) => ValueName)
      .join(' ');
  const rows: [TextKey, string | undefined][] = [
    [
      'leixing',
      Filter.GoodsType?.map(
        ({ Type, SubType }) => SubType?.map(({ SubTypeName }) => SubTypeName).join(' ') || Type.TypeName,
      ).join(' '),
    ],
    ['yinhua_gun', numbered(Filter.Stickers)],
    ['pendant_gun', numbered(Filter.Keychains)],
    ['leibie', values('Quality')],
    ['pinzhi', values('Rarity')],
    ['waiguan', values('Exterior')],
    ['kc_collection', values('ItemSet')],
    ['kc_color', labels('kc_color')],
    ['sy_mosunqujian', rangeLabel(selection.tempStartWear, selection.tempEndWear, ' ~ ')],
    ['sale_jiage', rangeLabel(selection.startPrice, selection.endPrice, ' ~ ')],
    ['kc_trade_stats', labels('kc_trade_stats')],
    ['transaction_guarantee', labels('transaction_guarantee')],
    ['hot_skin_fillter', labels('hot_skin_fillter')],
  ];
  return rows.flatMap(([title, text]) => (text ? [{ title: t(title), text }] : []));
}
