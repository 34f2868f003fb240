import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { TipStrip } from '@/components/text/TipStrip';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { space, tabularNums } from '@/core/theme/design';
import { DiscountBadge } from '@/trade/packages/DiscountBadge';
import { dearestOf, distanceOf, nameOf, type PackItem } from './packRules';

interface PackSureOrnamentShelfViewProps {
  data: readonly PackItem[];
  /** The package is already on sale, and its price is edited. */
  isEdit: boolean;
  /** The sum of the items' reference prices. */
  totalPrice: number;
  inputPrice: string;
  closeClick: () => void;
  sureClick: () => void;
}

const TILE = 52;

const rarityOf = ({ Property }: PackItem) =>
  Property?.find(({ Category }) => Category === 'Rarity')?.Color || '#EB4B4B';

/** Confirms a package price that is far from the value of its items. A tap outside doesn’t close it. */
export function PackSureOrnamentShelfView(props: PackSureOrnamentShelfViewProps) {
  const { data, isEdit, totalPrice, inputPrice, closeClick, sureClick } = props;
  const t = useTexts();
  const title = t(isEdit ? 'price_confirmation' : 'kc_listing_confirmation');
  const distance = distanceOf(inputPrice, totalPrice);
  const [first, ...others] = data.slice(0, 4);
  // With three items, the first one is drawn last, above the two others.
  const shown = others.length === 2 ? [...others, first!] : data.slice(0, 4);
  const dearest = dearestOf(data);
  const name = dearest ? nameOf(dearest) : '';
  return (
    <Sheet
      title={title}
      maskClosable={false}
      onClose={closeClick}
      bottom={
        <Button
          commits
          title={t(isEdit ? 'price_confirmation_num' : 'kc_listing_confirmation_num', { num: data.length })}
          onPress={sureClick}
          style={{ margin: space.l, marginTop: 0 }}
        />
      }
    >
      <TipStrip>{t('kc_pack_pricing_anomalies_tip')}</TipStrip>
      <View style={{ padding: space.l, paddingBottom: space.m, gap: space.m }}>
        <View style={{ flexDirection: 'row', gap: space.m }}>
          <View style={[styles.pictures, shown.length === 3 && styles.three]}>
            {shown.map((item, place) => (
              <GoodsPicOnGradientLayer
                key={item.AssetId || place}
                width={TILE}
                height={36}
                goodsPic={item.Icon}
                qualityColor={rarityOf(item)}
                simplify
              />
            ))}
          </View>
          <View style={{ flex: 1, gap: space.xs }}>
            <AppText numberOfLines={2} style={{ lineHeight: 20 }}>
              {`${name}${data.length > 1 ? t('pack_and_more') : ''}`}
            </AppText>
            <AppText size="small" tone="light">
              {t('kc_total_items', { num: data.length })}
            </AppText>
          </View>
        </View>
        <View style={styles.line}>
          <AppText size={13} tone="sub">
            {t('kc_total_reference_price')}
          </AppText>
          <View style={styles.value}>
            {distance !== undefined && <DiscountBadge discount={distance} />}
            <AppText style={tabularNums}>{`${RMB}${toMoney(totalPrice)}`}</AppText>
          </View>
        </View>
        <View style={styles.line}>
          <AppText size={13} tone="sub">
            {t('kc_pack_total_price')}
          </AppText>
          <AppText tone="danger" style={tabularNums}>
            {`${t('kc_pricing_anomaly')}${RMB}${toMoney(inputPrice)}`}
          </AppText>
        </View>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  pictures: {
    width: 2 * TILE + space.xs,
    gap: space.xs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    justifyContent: 'center',
  },
  three: { flexWrap: 'wrap-reverse' },
  line: { gap: space.m, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  value: { gap: space.s, flexDirection: 'row', alignItems: 'center' },
});
