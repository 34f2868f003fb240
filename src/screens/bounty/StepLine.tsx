import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { AppText } from '@/components/text/AppText';
import { formatTimeWithDay } from '@/core/helpers/timeTexts';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import type { Step } from './states';

interface StepLineProps {
  step: Step | undefined;
  /** The remaining seconds; `null` for no countdown. */
  timeLeft: number | null;
  /** The time at which `timeLeft` was loaded. */
  since: number | undefined;
  onPress?: () => void;
  isBusy?: boolean;
}

/** The last line of a bounty's card: the current step with its remaining time, or a button. Disappears when the time is over. */
export function StepLine({ step, timeLeft, since, onPress, isBusy }: StepLineProps) {
  const colours = useColours();
  const t = useTexts();
  const inSeconds = (step?.isTimed && timeLeft) || 0;
  const left = useCountdown(inSeconds > 0 ? { inSeconds, since } : undefined);
  if (!step || (inSeconds > 0 && left <= 0)) return null;
  const time = left > 0 ? formatTimeWithDay(left, t) : '';
  if (!step.action)
    return (
      <View style={[styles.line, styles.strip, { backgroundColor: colours.RemarkBgColor }]}>
        <AppText size="small" tone="price" align="center" style={tabularNums}>
          {`${t(step.text)} ${time}`.trim()}
        </AppText>
      </View>
    );
  const colour = step.action === 'pay' ? colours.PriceColor : colours.ThemeColor;
  return (
    <Button
      title={time ? `${t(step.text)} (${time})` : t(step.text)}
      isMain={false}
      commits={step.action === 'confirm'}
      isBusy={isBusy}
      height={36}
      onPress={onPress}
      titleStyle={[tabularNums, { color: colour }]}
      style={[styles.line, { borderColor: colour }]}
    />
  );
}

const styles = StyleSheet.create({
  line: { marginHorizontal: 10, marginBottom: 10 },
  strip: {
    minHeight: 30,
    paddingHorizontal: space.s,
    paddingVertical: 6,
    borderRadius: corner.s,
    justifyContent: 'center',
  },
});
