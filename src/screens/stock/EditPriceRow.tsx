import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { PriceInput } from '@/components/forms/PriceInput';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { GoodsWearAndStickersView } from '@/components/goods/Wear';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { referenceText } from '@/trade/listings/listing';
import { MergeCount } from '@/trade/stock/marks';
import { isMerged } from '@/trade/stock/rules';
import type { GainItem } from './api';
import { usePriceDraft, type PriceDrafts } from './usePriceDrafts';

interface EditPriceRowProps {
  item: GainItem;
  drafts: PriceDrafts;
  onOpen: (item: GainItem) => void;
}

/** An item with a field for its cost price. */
export function EditPriceRow({ item, drafts, onOpen }: EditPriceRowProps) {
  const colours = useColours();
  const t = useTexts();
  const price = usePriceDraft(drafts, item);
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <Touchable label={item.GoodsName} hitSlop={0} onPress={() => onOpen(item)} style={styles.item}>
        <Box>
          <GoodsPicOnGradientLayer width={105} height={70} goodsPic={item.Icon} />
          {isMerged(item) && (
            <Box style={styles.count}>
              <MergeCount count={item.Items.length} />
            </Box>
          )}
        </Box>
        <Box style={{ flex: 1, justifyContent: 'space-between' }}>
          <AppText numberOfLines={2} style={{ lineHeight: 19 }}>
            {item.GoodsName}
          </AppText>
          <AppText size="small" tone="sub" style={tabularNums}>
            {`${t('cankaojia')}${t('colon')}${referenceText(item.ReferencePrice, t)}`}
          </AppText>
        </Box>
      </Touchable>
      <GoodsWearAndStickersView paintWear={item.PaintWear} stickers={item.Stickers} keychains={item.Keychains} />
      <View style={[styles.field, { backgroundColor: colours.TagBackGroundColor }]}>
        <AppText size={13} tone="sub">
          {t('sale_cost_price')}
        </AppText>
        <PriceInput
          kind="plain"
          start={null}
          size="text"
          label={`${t('sale_cost_price')}, ${item.GoodsName}`}
          placeholder={t('kc_cost_price_input')}
          value={price}
          onChangeText={(text) => drafts.fill([[item, text]])}
          style={{ flex: 1 }}
        />
        <AppText size={13} tone="sub">
          {t('price_unit').trim()}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: space.s, marginHorizontal: space.m, padding: space.m, borderRadius: corner.m },
  item: { flexDirection: 'row', gap: space.m },
  count: { position: 'absolute', right: 3, bottom: 3 },
  field: {
    height: 44,
    marginTop: space.m,
    paddingHorizontal: space.m,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.m,
  },
});
