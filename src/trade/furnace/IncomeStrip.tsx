import { StyleSheet, View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { firstFilled, isEmpty } from '@/core/helpers/checks';
import { compareMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { Common359B13, CommonE6432D, useIsDark } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';
import { shortPercentage } from '@/trade/formulas/records';

type Yuan = number | string | null | undefined;

interface IncomeStripProps {
  /** The highest possible loss and gain. Some servers leave out a 0. */
  loss: Yuan;
  gain: Yuan;
  /** The chance of the best outcome, as a fraction. */
  chance: number | null | undefined;
  /** The width of the picture below. */
  width: number;
}

/** The width of the bar's gain part, in points. `undefined` hides the bar if there is neither gain nor loss. */
export function gainWidth(loss: Yuan, gain: Yuan, width: number): number | undefined {
  const [lost, won] = [Math.abs(Number(loss)) || 0, Math.abs(Number(gain)) || 0];
  return compareMoney(lost + won, 0) > 0 ? Math.round((won / (lost + won)) * width) : undefined;
}

/** The chance as a suffix of an amount, such as "(12.5%)". */
export const chanceBehind = (chance: number | null | undefined): string =>
  isEmpty(chance) ? '' : `(${shortPercentage(chance)})`;

/** A strip over the lower edge of a formula's picture, with the possible loss and gain. */
export function IncomeStrip({ loss = 0, gain = 0, chance, width }: IncomeStripProps) {
  const isDark = useIsDark();
  const [won, lost] = isDark ? ['#FF7A66', '#7BCB5E'] : [CommonE6432D, Common359B13];
  const red = gainWidth(loss, gain, width);
  const figure = (text: string, colour: string) => (
    <AppText size="tiny" colour={colour} style={[tabularNums, styles.figure]}>
      {text}
    </AppText>
  );
  return (
    <View style={styles.foot}>
      <View
        style={[styles.figures, { backgroundColor: isDark ? 'rgba(30, 32, 35, 0.8)' : 'rgba(255, 255, 255, 0.8)' }]}
      >
        {figure(`-${RMB}${String(firstFilled(loss, '--')).replace(/^-\b/, '')}`, lost)}
        {figure(`+${RMB}${firstFilled(gain, '--')}${chanceBehind(chance)}`, won)}
      </View>
      {red !== undefined && (
        <View style={styles.bar}>
          <View style={{ width: red, backgroundColor: CommonE6432D }} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  // Long amounts wrap onto a second line instead of being cut off.
  figures: {
    minHeight: 15,
    paddingHorizontal: 3,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  figure: { lineHeight: 14 },
  bar: { height: 2, flexDirection: 'row', justifyContent: 'flex-end', backgroundColor: Common359B13 },
});
