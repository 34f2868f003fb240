import { StyleSheet, View } from 'react-native';
import Plus from 'lucide-react-native/icons/plus';
import X from 'lucide-react-native/icons/x';
import { Touchable } from '@/components/buttons/Touchable';
import { SmallGoodsName } from '@/components/goods/GoodsCard';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { knownPrice } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { entryHeight, useEntryWidth } from '@/trade/formulas/CollectionBlock';
import { wearText } from '@/trade/formulas/records';
import { wearRange } from '@/trade/furnace/rules';
import type { Id } from '@/core/helpers/sameId';
import type { BountyMaterialSlot } from '../records';
import type { Placed } from './slots';

interface SlotGridProps {
  slots: readonly BountyMaterialSlot[];
  placed: Placed;
  onChoose: (slotId: Id) => void;
  onRemove: (slotId: Id) => void;
}

/** The slots for the materials, with the chosen items. */
export function SlotGrid({ slots, placed, onChoose, onRemove }: SlotGridProps) {
  const colours = useColours();
  const t = useTexts();
  const width = useEntryWidth();
  const height = entryHeight(width);
  return (
    <View style={styles.grid}>
      {slots.map(({ ID, SPName, Property, MatWear, RefPrice, ReferencePrice }) => {
        const item = placed[ID];
        const range = t('furnace_wear_range', wearRange({ FurnaceMatWear: MatWear }) ?? { from: '0', to: '1' });
        return (
          <View key={ID} style={{ width }}>
            <Touchable
              label={item ? `${SPName}, ${wearText(item.Wear)}` : `${t('bounty_add')}: ${SPName}, ${range}`}
              onPress={() => onChoose(ID)}
              hitSlop={0}
            >
              {item ? (
                <CommonSKUImg
                  width={width}
                  height={height}
                  goodsPic={item.Icon || item.GoodsImg}
                  propertyList={Property}
                  wearAmount={wearText(item.Wear)}
                />
              ) : (
                <View
                  style={[
                    styles.empty,
                    { width, height, borderColor: colours.borderColor, backgroundColor: colours.TagBackGroundColor },
                  ]}
                >
                  <Plus size={24} color={colours.ThemeColor} />
                  <AppText size={9} tone="sub" numberOfLines={1}>
                    {range}
                  </AppText>
                </View>
              )}
              <SmallGoodsName>{SPName}</SmallGoodsName>
              <Price amount={knownPrice(RefPrice, ReferencePrice)} size={13} />
            </Touchable>
            {item && (
              <Touchable
                isInput
                label={t('bounty_remove', { name: SPName })}
                onPress={() => onRemove(ID)}
                hitSlop={6}
                style={styles.remove}
              >
                <X size={14} color={CommonWhite} />
              </Touchable>
            )}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { padding: 15, columnGap: 13, rowGap: space.m, flexDirection: 'row', flexWrap: 'wrap' },
  empty: {
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: corner.s,
  },
  remove: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 24,
    height: 24,
    borderBottomLeftRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
});
