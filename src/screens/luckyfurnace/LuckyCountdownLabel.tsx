import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { getDifferenceMHS } from '@/core/helpers/time';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';

interface LuckyCountdownLabelProps {
  /** The seconds that the seller had left at the time `since`. */
  cancelOrderSeconds?: number;
  since?: number;
  /** Called on a tap after the time is over. */
  onTapItem: () => void;
}

const red = '#FF6B6B';

/** Shown over a bought material that hasn't been delivered: the time until its order can be cancelled, and then the button to do so. */
export function LuckyCountdownLabel({ cancelOrderSeconds = 0, since, onTapItem }: LuckyCountdownLabelProps) {
  const t = useTexts();
  const left = useCountdown({ inSeconds: Math.ceil(cancelOrderSeconds), since });
  const time = (
    <AppText size={11} colour={red} numberOfLines={1} style={tabularNums}>
      {getDifferenceMHS(left)}
    </AppText>
  );
  if (left > 0)
    return (
      <View style={styles.label}>
        {time}
        <AppText size={9} colour={CommonWhite} align="center" numberOfLines={2}>
          {t('lucky_can_cancel_later')}
        </AppText>
      </View>
    );
  return (
    <Touchable hitSlop={0} label={t('lucky_cancel_order')} onPress={onTapItem} style={styles.label}>
      {time}
      <AppText size={9} colour={red} align="center" numberOfLines={2}>
        {t('lucky_cancel_order')}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  label: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
