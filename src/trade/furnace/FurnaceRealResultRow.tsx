import { View } from 'react-native';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { entryPrice, wearText } from '@/trade/formulas/records';
import type { FurnaceOutcome } from './records';
import { chanceLabel } from './rules';

/** The result of a real trade-up. */
export function FurnaceRealResultRow({ outcome }: { outcome: Partial<FurnaceOutcome> }) {
  const colours = useColours();
  return (
    <View
      style={{
        width: '100%',
        padding: space.s,
        gap: space.m,
        flexDirection: 'row',
        borderRadius: corner.m,
        backgroundColor: colours.BackGroundColor,
      }}
    >
      <CommonSKUImg
        width={106}
        height={76}
        goodsPic={outcome.Icon || outcome.GoodsImg}
        propertyList={outcome.Property}
        specialStyle={outcome.SpecialStyle}
        probability={chanceLabel(outcome)}
        wearAmount={wearText(outcome.WearValue)}
      />
      <View style={{ flex: 1, gap: 2 }}>
        <AppText size={13} bold numberOfLines={2}>
          {outcome.SPName}
        </AppText>
        <AppText size="small" tone="light" numberOfLines={1}>
          {outcome.WeaponBoxName}
        </AppText>
        <View style={{ flex: 1 }} />
        <Price amount={entryPrice(outcome) || null} size={17} />
      </View>
    </View>
  );
}
