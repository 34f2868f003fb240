import { StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Clock from 'lucide-react-native/icons/clock';
import { Touchable } from '@/components/buttons/Touchable';
import { specialPropertyOf } from '@/components/goods/labels';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { GoodsWearAndStickersView } from '@/components/goods/Wear';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import type { ShipmentItem } from '@/core/api/stock';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { RowButton } from '@/trade/listings/parts';
import { MergeCount, Sign } from '@/trade/stock/marks';
import { MemoLabel } from '@/trade/stock/MemoLabel';
import { coolDownOf, isCooling, isMerged } from '@/trade/stock/rules';

interface SecondShippingRowProps {
  item: ShipmentItem;
  onMemo?: (item: ShipmentItem) => void;
  onSupply: () => Promise<unknown>;
}

/** An item of the user that has a purchase request, with the best price. */
export function SecondShippingRow({ item, onMemo, onSupply }: SecondShippingRowProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const isMerge = isMerged(item);
  const coolDown = isCooling(item) && (isMerge ? t('kc_0cd_tip') : coolDownOf(item, t));
  return (
    <View style={{ paddingTop: space.m, backgroundColor: colours.ItemBackGroundColor }}>
      <View style={{ paddingHorizontal: 15, gap: space.m, flexDirection: 'row' }}>
        <Box style={{ alignSelf: 'flex-start' }}>
          <SmallGoodsPicOnGradientLayer isViewType={3} goodsPic={item.Icon} propertyList={item.Property} />
          <Box style={styles.signs}>
            {!!coolDown && <Sign icon={Clock} text={coolDown} />}
            {isMerge && <MergeCount count={item.Items.length} />}
          </Box>
        </Box>
        <View style={{ flex: 1, gap: space.xs }}>
          <AppText size={13} numberOfLines={2} style={{ lineHeight: 18 }}>
            {item.GoodsName}
          </AppText>
          <View style={styles.line}>
            <Box style={styles.price}>
              <AppText size="small" tone="light" numberOfLines={1}>
                {t('ask_current_max_price1')}
              </AppText>
              <Price amount={item.QGMaxPrice || item.MaxPrice} size={17} />
            </Box>
            <RowButton key={item.AssetId} title={t('sy_supply')} onPress={onSupply} />
          </View>
          <View style={styles.line}>
            {onMemo && !isMerge ? <MemoLabel item={item} onPress={() => onMemo(item)} /> : <View />}
            <Touchable
              hitSlop={10}
              onPress={() => page.push('/SKUNew', { goodsInfo: item, type: 'buy' })}
              style={styles.link}
            >
              <AppText size="small" tone="sub">
                {t('sy_gotosku')}
              </AppText>
              <ChevronRight size={14} color={colours.SubTitleColor} />
            </Touchable>
          </View>
        </View>
      </View>
      {item.TypeKey !== 'CSGO_Tool_Keychain' && (
        <View style={{ paddingHorizontal: 15 }}>
          <GoodsWearAndStickersView
            paintWear={item.PaintWear}
            stickers={item.Stickers}
            keychains={item.Keychains}
            gems={item.Gems}
            typeKey={item.TypeKey}
            speicalProperty={specialPropertyOf(item, t)}
          />
        </View>
      )}
      <View style={{ height: space.m }} />
      <CommonSeparator />
    </View>
  );
}

const styles = StyleSheet.create({
  signs: {
    position: 'absolute',
    left: 2,
    right: 2,
    bottom: 2,
    gap: 2,
    flexDirection: 'row',
    flexWrap: 'wrap-reverse',
    justifyContent: 'flex-end',
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  price: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 5 },
  link: { height: 24, flexDirection: 'row', alignItems: 'center' },
});
