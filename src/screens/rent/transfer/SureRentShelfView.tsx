import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { TipStrip } from '@/components/text/TipStrip';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { List } from '@/platform/list';
import type { PriceBand } from '@/trade/shelf/item';
import { isUnusual, type RentTransferRow } from './rules';

interface SureRentShelfViewProps {
  data: readonly RentTransferRow[];
  /** The items are already on sale, and their prices are edited. */
  isEdit: boolean;
  band: PriceBand;
  closeClick: () => void;
  sureClick: () => void;
}

/** Confirms transfers with unusual prices. A tap outside doesn’t close it. Mount it only while it is open. */
export function SureRentShelfView({ data, isEdit, band, closeClick, sureClick }: SureRentShelfViewProps) {
  const colours = useColours();
  const t = useTexts();
  const title = t(isEdit ? 'price_confirmation' : 'kc_listing_confirmation');
  return (
    <Sheet
      title={title}
      maskClosable={false}
      onClose={closeClick}
      style={{ height: '70%', maxHeight: 650 }}
      bottom={
        <Button
          commits
          title={t(isEdit ? 'os_change_price' : 'transfer_rent_shelf')}
          onPress={sureClick}
          style={{ marginHorizontal: space.l, marginVertical: space.s }}
        />
      }
    >
      <TipStrip>
        {t('kc_pricing_anomalies_num_tip', { num: data.filter((row) => isUnusual(row, band)).length })}
      </TipStrip>
      <List
        data={data}
        keyExtractor={({ AssetId }) => AssetId}
        renderItem={({ item }) => (
          <View style={[styles.row, { borderColor: colours.separatorColor }]}>
            <SmallGoodsPicOnGradientLayer propertyList={item.Property} goodsPic={item.GoodsImg || item.Icon} />
            <View style={{ flex: 1, gap: space.xs }}>
              <AppText numberOfLines={2} style={{ lineHeight: 19 }}>
                {item.GoodsName || item.SPName}
              </AppText>
              <AppText size="small" tone={isUnusual(item, band) ? 'danger' : 'main'} style={tabularNums}>
                {`${t(isUnusual(item, band) ? 'kc_pricing_anomalies' : 'kc_transfer_price')} ${RMB}${toMoney(item.price)}`}
              </AppText>
            </View>
          </View>
        )}
        style={{ flex: 1 }}
      />
    </Sheet>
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
