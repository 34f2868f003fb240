import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { specialPropertyOf } from '@/components/goods/labels';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { Fact } from '@/components/text/Fact';
import { TipStrip } from '@/components/text/TipStrip';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { List } from '@/platform/list';
import {
  countItems,
  idOf,
  isAnomalous,
  isForRent,
  isForSale,
  isMergedRow,
  longestLease,
  type PriceBand,
  type ShelfItem,
} from './item';
import { hasLongRent } from './merging';

interface SureOrnamentShelfViewProps {
  data: readonly ShelfItem[];
  /** The items are already on sale, and their prices are edited. */
  isEdit?: boolean;
  band: PriceBand;
  longRentDay?: number;
  closeClick: () => void;
  sureClick: () => void;
}

/**
 * Confirms the prices before items are listed, and highlights unusual ones. A tap outside doesn’t close it. Mount it
 * only while it is open.
 */
export function SureOrnamentShelfView({
  data,
  isEdit = false,
  band,
  longRentDay = 21,
  closeClick,
  sureClick,
}: SureOrnamentShelfViewProps) {
  const t = useTexts();
  const flagged = data.filter((row) => isAnomalous(row, band)).length;
  const title = t(isEdit ? 'price_confirmation' : 'kc_listing_confirmation');
  const isShort = data.length <= 3;
  const renderRow = (row: ShelfItem) => (
    <OrnamentListItem key={idOf(row)} row={row} isFlagged={isAnomalous(row, band)} longRentDay={longRentDay} />
  );
  return (
    <Sheet
      title={title}
      maskClosable={false}
      onClose={closeClick}
      style={isShort ? undefined : { height: '70%' }}
      bottom={
        <Button
          commits
          title={t(isEdit ? 'price_confirmation_num' : 'kc_listing_confirmation_num', { num: countItems(data) })}
          onPress={sureClick}
          style={{ marginHorizontal: space.l, marginVertical: space.s }}
        />
      }
    >
      {flagged > 0 && <TipStrip>{t('kc_pricing_anomalies_num_tip', { num: flagged })}</TipStrip>}
      {isShort ? (
        data.map(renderRow)
      ) : (
        <List data={data} keyExtractor={idOf} renderItem={({ item }) => renderRow(item)} style={{ flex: 1 }} />
      )}
    </Sheet>
  );
}

function OrnamentListItem({
  row,
  isFlagged,
  longRentDay,
}: {
  row: ShelfItem;
  isFlagged: boolean;
  longRentDay: number;
}) {
  const colours = useColours();
  const t = useTexts();
  const amount = (price: string) => `${RMB}${toMoney(price)}`;
  const lines: [label: string, value: string, colour?: string][] = [];
  if (isForSale(row))
    lines.push(
      isFlagged
        ? [t('kc_price'), `${t('kc_pricing_anomalies')} ${amount(row.SellPrice)}`, colours.DangerColor]
        : [t('kc_price'), amount(row.SellPrice)],
    );
  if (isForRent(row)) {
    lines.push([t('home_duanzu'), `${amount(row.RentPrice)}${t('sale_day')}`]);
    if (hasLongRent(row, longRentDay)) lines.push([t('home_changzu'), `${amount(row.LongRentPrice)}${t('sale_day')}`]);
    lines.push([t('kc_days'), t('kc_num_day', { num: longestLease(row) })], [t('yajin'), amount(row.RentDeposits)]);
  }
  return (
    <View style={[styles.row, { borderColor: colours.separatorColor }]}>
      <SmallGoodsPicOnGradientLayer
        propertyList={row.Property}
        paintLabel={specialPropertyOf(row, t)}
        goodsPic={row.GoodsImg || row.Icon}
      />
      <View style={{ flex: 1, gap: space.xs }}>
        <AppText numberOfLines={2} style={{ lineHeight: 19 }}>
          {row.GoodsName}
          {isMergedRow(row) && ` x${row.Items.length}`}
        </AppText>
        {lines.map(([label, value, colour]) => (
          <Fact key={label} title={label} size="small" colour={colour}>
            {value}
          </Fact>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    marginHorizontal: space.l,
    paddingVertical: space.m,
    gap: space.m,
    flexDirection: 'row',
    borderBottomWidth: 0.5,
  },
});
