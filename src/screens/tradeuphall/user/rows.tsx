import { StyleSheet, View } from 'react-native';
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { accMul, moneyAsGiven } from '@/core/helpers/money';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { UserFormula, UserRealResult } from '../api';
import { Heat } from '../formula/parts';

/** A public formula on its author's page. */
export function FormulaRow({ item, onPress }: { item: UserFormula; onPress: (item: UserFormula) => void }) {
  const colours = useColours();
  const { isNarrow } = useScreen();
  const width = isNarrow ? 104 : 120;
  return (
    <Touchable
      label={item.FormulaListDescribe}
      hitSlop={0}
      pressedOpacity={0.8}
      onPress={() => onPress(item)}
      style={[styles.row, { backgroundColor: colours.ItemBackGroundColor, borderColor: colours.separatorColor }]}
    >
      <CommonSKUImg
        width={width}
        goodsPic={item.Icon}
        propertyList={item.Property}
        cost={item.EstimatedCost}
        probability={accMul(item.SynthesisRate, 100)}
      />
      <View style={styles.facts}>
        <AppText bold numberOfLines={2}>
          {item.FormulaListDescribe}
        </AppText>
        <View style={styles.line}>
          <Avatar address={item.UserProfile} size={16} />
          <AppText size="small" tone="sub" numberOfLines={1} style={styles.shrinks}>
            {item.UserNickName}
          </AppText>
        </View>
        <View style={styles.between}>
          <AppText size="small" tone="light">
            {item.ShowTime}
          </AppText>
          <Heat count={item.Hot} />
        </View>
      </View>
    </Touchable>
  );
}

/** A real trade-up: the outcome of its simulation, and the real one. */
export function ResultRow({ item, onPress }: { item: UserRealResult; onPress: (item: UserRealResult) => void }) {
  const colours = useColours();
  const t = useTexts();
  const width = Math.min(146, Math.floor((useScreen().width - 74) / 2));
  const value = (text: string, amount: number | string) => (
    <AppText size="small" tone="sub" numberOfLines={1} style={tabularNums}>
      {text}
      <AppText size="small" tone="price">
        {moneyAsGiven(amount)}
      </AppText>
    </AppText>
  );
  return (
    <Touchable
      hitSlop={0}
      pressedOpacity={0.8}
      onPress={() => onPress(item)}
      style={[styles.pair, { backgroundColor: colours.ItemBackGroundColor, borderColor: colours.separatorColor }]}
    >
      <View style={{ width, gap: space.xs }}>
        <CommonSKUImg
          width={width}
          height={87}
          goodsPic={item.SimulationImg}
          propertyList={item.SimulatedProperty}
          probability={accMul(item.SimulatedProbability, 100)}
        />
        {value(t('estimated_cost'), item.SimulatedValue)}
      </View>
      <ArrowRightLeft size={20} color={colours.ThemeColor} />
      <View style={{ width, gap: space.xs }}>
        <CommonSKUImg
          width={width}
          height={87}
          goodsPic={item.RealImg}
          propertyList={item.Property}
          wearAmount={item.RealWear}
        />
        {value(`${t('trade_up_real_price')}${t('colon')}`, item.RealValue)}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { padding: 15, gap: space.m, flexDirection: 'row', borderBottomWidth: 0.5 },
  facts: { flex: 1, justifyContent: 'space-between' },
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  shrinks: { flexShrink: 1 },
  between: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  pair: {
    padding: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: 0.5,
  },
});
