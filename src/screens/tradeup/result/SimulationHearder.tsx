import { StyleSheet, View } from 'react-native';
import Copy from 'lucide-react-native/icons/copy';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { useTexts } from '@/core/i18n/texts';
import { CommonE6432D, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { percentage } from '@/trade/formulas/records';
import type { Result } from './result';

interface SimulationHearderProps {
  result: Result;
  /** How much cheaper the improved formula is, in per cent. */
  saving?: number | string;
  message?: string;
}

/** The cost of a trade-up and its chance to break even or, if it is real, the value of its result. */
export function SimulationHearder({ result, saving, message }: SimulationHearderProps) {
  const colours = useColours();
  const t = useTexts();
  const { number } = result;
  const copy = (text: string) => copyAndTell(text, t('copy_replace_num_success'));
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      {!!number && (
        <View style={styles.number}>
          <AppText size={13} tone="sub" numberOfLines={1} style={{ flexShrink: 1 }}>
            {t('replace_num', { num: number })}
          </AppText>
          <Touchable label={t('v3d_copy')} onPress={() => void copy(number)} style={styles.copy}>
            <Copy size={14} color={colours.ThemeColor} />
          </Touchable>
        </View>
      )}
      <View style={styles.figures}>
        <View style={styles.figure}>
          <AppText size="small" tone="light">
            {t('cost_estimating')}
          </AppText>
          <View style={styles.amount}>
            <Price amount={result.cost} size={20} />
            {!!saving && (
              <AppText size="small" bold colour={CommonWhite} style={[tabularNums, styles.saving]}>
                {`-${saving}%`}
              </AppText>
            )}
          </View>
        </View>
        <View style={[styles.line, { backgroundColor: colours.separatorColor }]} />
        <View style={styles.figure}>
          <AppText size="small" tone="light">
            {t(result.isReal ? 'result_estimation' : 'break_even_rate')}
          </AppText>
          {result.isReal ? (
            <Price amount={result.value} size={20} />
          ) : (
            <AppText size={20} bold tone="theme" fits style={tabularNums}>
              {percentage(result.breakEven)}
            </AppText>
          )}
        </View>
      </View>
      {!!message && (
        <AppText size={13} tone="danger">
          {message}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 15, marginVertical: space.m, padding: space.l, gap: space.m, borderRadius: corner.m },
  number: { flexDirection: 'row', alignItems: 'center' },
  copy: { width: 32, height: 24, alignItems: 'center', justifyContent: 'center' },
  figures: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  figure: { flex: 1, gap: space.xs },
  amount: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  saving: {
    paddingHorizontal: 5,
    lineHeight: 17,
    borderRadius: corner.s,
    backgroundColor: CommonE6432D,
    overflow: 'hidden',
  },
  line: { width: 1, height: 32 },
});
