import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { AppText } from '@/components/text/AppText';
import { moneyAsGiven } from '@/core/helpers/money';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { shortPercentage } from '@/trade/formulas/records';
import type { AIFormula } from '../api';

interface AIRecommendItemViewProps {
  item: AIFormula;
  onItemClick: (item: AIFormula) => void;
}

/** A formula that the AI has generated. */
export function AIRecommendItemView({ item, onItemClick }: AIRecommendItemViewProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable
      onPress={() => onItemClick(item)}
      hitSlop={0}
      pressedOpacity={0.8}
      style={[styles.row, { backgroundColor: colours.ItemBackGroundColor }]}
    >
      <View style={styles.picture}>
        <CommonSKUImg
          width={106}
          height={76}
          goodsPic={item.Icon}
          propertyList={item.Property}
          wearAmount={item.WearValue}
        />
        <AppText size="tiny" tone="sub" align="center" numberOfLines={1} style={[tabularNums, styles.cost]}>
          {`${t('trade_up_estimated_cost')}:${moneyAsGiven(item.EstimatedCost)}`}
        </AppText>
      </View>
      <View style={styles.facts}>
        <AppText bold numberOfLines={2}>
          {item.SPName}
        </AppText>
        <AppText size="small" tone="sub" numberOfLines={1} style={tabularNums}>
          {`${t('trade_up_estimated_price')}: `}
          <AppText size="small" tone="price">
            {moneyAsGiven(item.EstimatedPrice)}
          </AppText>
        </AppText>
        <View style={styles.rates}>
          {(
            [
              ['trade_up_success_rate', item.SynthesisRate],
              ['trade_up_break_even_rate', item.CapitalPreservationRate],
            ] as const
          ).map(([title, rate]) => (
            <AppText key={title} size="small" tone="sub" numberOfLines={1} style={tabularNums}>
              {`${t(title)}${t('colon')}`}
              <AppText size="small" tone="theme">
                {shortPercentage(rate)}
              </AppText>
            </AppText>
          ))}
        </View>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 110,
    marginHorizontal: 15,
    marginTop: space.s,
    padding: 6,
    gap: space.m,
    flexDirection: 'row',
    borderRadius: corner.m,
  },
  picture: { width: 106 },
  cost: { lineHeight: 21 },
  facts: { flex: 1, paddingVertical: 2, justifyContent: 'space-between' },
  rates: { columnGap: space.m, flexDirection: 'row', flexWrap: 'wrap' },
});
