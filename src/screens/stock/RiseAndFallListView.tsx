import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Layers from 'lucide-react-native/icons/layers';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { FilterButton } from '@/components/buttons/FilterButton';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { GradientView } from '@/components/layout/GradientView';
import { PagedList } from '@/components/lists/PagedList';
import { useDialog } from '@/components/overlays/useDialog';
import { AppText } from '@/components/text/AppText';
import type { StockOwner } from '@/core/api/stock';
import { filled } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { usePagedList } from '@/core/net/pagedList';
import { useColours, useIsDark } from '@/core/theme/colours';
import { corner, fixedFont, space, tabularNums, useScreen } from '@/core/theme/design';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { openStockPager } from '@/trade/stock/openStockPager';
import { readRow } from '@/trade/stock/rules';
import { queryRiseAndFall, type GainItem, type RiseAndFallSummary } from './api';
import { costOf, gainOf, nextGainSort, noGainSort } from './basePrices';
import { RiseAndFallEditDialog } from './RiseAndFallEditDialog';
import { ColumnHeads, RiseAndFallRow } from './RiseAndFallRow';

const idOf = ({ AssetId }: GainItem) => AssetId;

/** Default values, since servers may leave out a 0. */
const noSums = { SumCount: 0, SumSellPrice: 0, SumBasePrice: 0, SumRiseAndFallPrice: 0 };

/** The current prices of the user's items, compared with their cost prices. */
export function RiseAndFallListView({ owner }: { owner: StockOwner }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const [sort, setSort] = useState(noGainSort);
  const [isDear, setDear] = useState(false);
  const [merging, setMerging] = useState(false);
  const { open: edited, show: edit, close } = useDialog<GainItem>();
  const filter = useGoodsFilter('15', ['GoodsType', 'Property', 'Color']);
  const { goodsType, property, tempArrColorKey } = filter.selection;
  const list = usePagedList(
    queryRiseAndFall,
    {
      ...owner,
      StartPice: isDear ? 100 : 0,
      StartRentPice: 0,
      ...sort,
      GoodsType: goodsType,
      Property: property,
      Color: tempArrColorKey,
      ShowType: merging ? 1 : 0,
    },
    {
      idOf,
      // The server sends the whole list at once.
      pageSize: Infinity,
      paging: () => ({}),
      scope: JSON.stringify(owner),
      rowsOf: (summary) => summary?.ResultList,
      enrich: async (summary) => ({
        ...noSums,
        ...filled(summary),
        ResultList: (summary.ResultList ?? []).map(readRow).map((row) => ({ ...row, ...costOf(row) })),
      }),
      totalOf: (summary) => summary?.ResultList?.length,
    },
  );
  const open = (row: GainItem) => openStockPager({ rows: list.rows }, row);
  const renderRow = (item: GainItem) => <RiseAndFallRow item={item} onOpen={open} onEdit={edit} />;
  return (
    <View style={{ flex: 1 }}>
      <Sums summary={list.first} onEdit={() => page.navigate('/RiseAndFallEditPrice', owner)} />
      <View style={{ height: 44, paddingLeft: 15, paddingRight: 6, flexDirection: 'row', alignItems: 'center' }}>
        <Touchable
          role="switch"
          accessibilityState={{ checked: isDear }}
          onPress={() => setDear(!isDear)}
          style={[styles.chip, { backgroundColor: isDear ? colours.SubBackGroundColor : colours.TagBackGroundColor }]}
        >
          <AppText size="small" tone={isDear ? 'theme' : 'sub'}>
            {t('shop_sale_price_more_100')}
          </AppText>
        </Touchable>
        <View style={{ flex: 1 }} />
        <Touchable
          role="switch"
          label={t('merge_same')}
          accessibilityState={{ checked: merging }}
          hitSlop={0}
          onPress={() => setMerging(!merging)}
          style={styles.icon}
        >
          <Layers size={20} color={merging ? colours.ThemeColor : colours.SubTitleColor} />
        </Touchable>
        <FilterButton isOn={filter.isOn} onPress={filter.open} />
      </View>
      <ColumnHeads sort={sort} onSort={(column) => setSort(nextGainSort(sort, column))} />
      <PagedList
        list={list}
        idOf={idOf}
        style={{ backgroundColor: colours.ItemBackGroundColor }}
        loading={<GoodsRowsSkeleton rows={8} pictureWidth={59} pictureHeight={40} rowHeight={64} />}
        empty={t(filter.isOn || isDear ? 'nothing_fits' : 'sy_no_content')}
        onClear={filter.clear}
        renderRow={renderRow}
      />
      {edited && <RiseAndFallEditDialog item={edited} sureClick={close} cancelClick={close} />}
    </View>
  );
}

/** The sums of all items. The previous sums stay while new ones load. */
function Sums({ summary, onEdit }: { summary: RiseAndFallSummary | undefined; onEdit: () => void }) {
  const colours = useColours();
  const isDark = useIsDark();
  const t = useTexts();
  const { width } = useScreen();
  const gain = gainOf(summary?.SumRiseAndFallPrice);
  const value = (text: string, colour?: string) => (
    <AppText {...fixedFont} bold colour={colour} fits size={19} style={[tabularNums, { height: 26, lineHeight: 26 }]}>
      {text}
    </AppText>
  );
  const title = (text: string) => (
    <AppText size="small" tone="sub" numberOfLines={1}>
      {text}
    </AppText>
  );
  return (
    <GradientView
      colors={isDark ? ['#262D45', '#1E2023'] : ['#E3EAFF', '#FFFFFF']}
      style={[styles.sums, { minHeight: ((width - 30) * 100) / 345 }]}
    >
      <View style={styles.sum}>
        {title(t('shop_price_with_unit'))}
        {value(String(summary?.SumSellPrice ?? '--'))}
        <AppText size="tiny" tone="light" numberOfLines={1} style={styles.foot}>
          {summary && t('all_rise_fall_count', { count: summary.SumCount })}
        </AppText>
      </View>
      <View style={styles.sum}>
        {title(t('all_rise_fall_with_unit'))}
        {value(gain.text, gain.colour)}
        <View style={styles.foot} />
      </View>
      <View style={styles.sum}>
        {title(t('all_price_with_unit'))}
        {value(String(summary?.SumBasePrice ?? '--'))}
        <Touchable label={t('edit_base_prices')} hitSlop={10} onPress={onEdit} style={styles.foot}>
          <SquarePen size={16} color={colours.ThemeColor} />
        </Touchable>
      </View>
    </GradientView>
  );
}

const styles = StyleSheet.create({
  chip: { height: 28, paddingHorizontal: space.m, borderRadius: corner.full, justifyContent: 'center' },
  icon: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
  sums: {
    marginHorizontal: 15,
    marginTop: space.s,
    padding: space.s,
    borderRadius: corner.l,
    flexDirection: 'row',
    alignItems: 'center',
  },
  sum: { flex: 1, alignItems: 'center', gap: 4 },
  foot: { height: 20, justifyContent: 'center' },
});
