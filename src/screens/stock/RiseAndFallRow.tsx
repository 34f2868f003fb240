import { StyleSheet, View } from 'react-native';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { SortButton } from '@/components/buttons/SortButton';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { AppText } from '@/components/text/AppText';
import { isEmpty } from '@/core/helpers/checks';
import { knownPrice } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { MergeCount } from '@/trade/stock/marks';
import { isMerged } from '@/trade/stock/rules';
import type { GainItem } from './api';
import { gainOf, type GainSort } from './basePrices';

/** The columns of numbers, by their sort key. */
const columns: readonly (readonly [key: number, title: TextKey])[] = [
  [1, 'shop_price_without_unit'],
  [2, 'sale_cost_price'],
  [3, 'rise_and_goods'],
];

const useColumnWidth = () => {
  const { width } = useScreen();
  return width < 360 ? 64 : Math.min(92, width * 0.19);
};

/** The column titles. A tap sorts by the column. */
export function ColumnHeads({ sort, onSort }: { sort: GainSort; onSort: (key: number) => void }) {
  const colours = useColours();
  const t = useTexts();
  const width = useColumnWidth();
  return (
    <View style={[styles.heads, { backgroundColor: colours.ItemBackGroundColor }]}>
      <AppText size={13} tone="sub" style={{ flex: 1 }}>
        {t('rise_fall_goods')}
      </AppText>
      {columns.map(([key, title]) => (
        <View key={key} style={{ width, alignItems: 'flex-end', marginRight: -6 }}>
          <SortButton
            title={t(title)}
            order={sort.SortKey !== key ? 0 : sort.SortType === 1 ? 2 : 1}
            onPress={() => onSort(key)}
          />
        </View>
      ))}
    </View>
  );
}

interface RiseAndFallRowProps {
  item: GainItem;
  onOpen: (item: GainItem) => void;
  onEdit: (item: GainItem) => void;
}

/** An item's current price, its cost price, and the difference. */
export function RiseAndFallRow({ item, onOpen, onEdit }: RiseAndFallRowProps) {
  const colours = useColours();
  const t = useTexts();
  const width = useColumnWidth();
  const { isNarrow } = useScreen();
  const gain = gainOf(item.DiffPrice);
  const hasPrice = !isEmpty(item.BasePrice);
  const figure = (text: string, colour?: string) => (
    <AppText
      size={text.length > 8 ? 11 : 13}
      align="right"
      colour={colour}
      numberOfLines={1}
      style={[tabularNums, { width }]}
    >
      {text}
    </AppText>
  );
  return (
    <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
      <View style={styles.row}>
        <Touchable
          label={item.GoodsName}
          hitSlop={0}
          onPress={() => onOpen(item)}
          style={[styles.item, !isNarrow && { flexDirection: 'row', alignItems: 'center', gap: space.s }]}
        >
          <Box>
            <GoodsPicOnGradientLayer width={59} height={40} goodsPic={item.Icon} />
            {isMerged(item) && (
              <Box style={styles.count}>
                <MergeCount count={item.Items.length} />
              </Box>
            )}
          </Box>
          <AppText size={11} numberOfLines={2} style={{ flexShrink: 1, lineHeight: 15 }}>
            {item.GoodsName}
          </AppText>
        </Touchable>
        {figure(String(knownPrice(item.SellMinPrice) ?? '--'))}
        <Touchable
          label={`${t('sale_cost_price')}, ${hasPrice ? item.BasePrice : '--'}`}
          hitSlop={0}
          onPress={() => onEdit(item)}
          style={{ width, height: 44, alignItems: 'flex-end', justifyContent: 'center' }}
        >
          {hasPrice ? figure(String(item.BasePrice)) : <SquarePen size={16} color={colours.ThemeColor} />}
        </Touchable>
        {figure(gain.text, gain.colour)}
      </View>
      <CommonSeparator leftMargin={15} />
    </View>
  );
}

const styles = StyleSheet.create({
  heads: { height: 40, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center' },
  row: { minHeight: 64, paddingHorizontal: 15, paddingVertical: space.s, flexDirection: 'row', alignItems: 'center' },
  item: { flex: 1, gap: 3 },
  count: { position: 'absolute', right: 2, bottom: 2 },
});
