import { Animated, StyleSheet, View } from 'react-native';
import Boxes from 'lucide-react-native/icons/boxes';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { tabularNums } from '@/core/theme/design';
import { accent } from '../colours';
import { useTurning } from '../widgets/useTurning';

interface OpenBoxQueueViewProps {
  /** The phase: 1 in the queue, 2 being opened. */
  skipType: 1 | 2;
  needWaitUserCount: number | undefined;
  needWaitBoxCount: number | undefined;
}

/** The position in the platform's queue. */
export function OpenBoxQueueView({ skipType, needWaitUserCount, needWaitBoxCount }: OpenBoxQueueViewProps) {
  const t = useTexts();
  const turning = useTurning(800);
  return (
    <View style={[StyleSheet.absoluteFill, styles.page, ground]}>
      <View style={styles.disc}>
        <Animated.View style={[StyleSheet.absoluteFill, styles.ring, turning]} />
        <Boxes size={38} strokeWidth={1.4} color={accent} />
      </View>
      <AppText size="large" bold>
        {t(skipType === 1 ? 'box_in_queue' : 'box_linking')}
      </AppText>
      <AppText size="small" tone="sub" align="center" style={[tabularNums, { paddingHorizontal: 16 }]}>
        {skipType === 1
          ? t('box_queue', { users: needWaitUserCount ?? 0, cases: needWaitBoxCount ?? 0 })
          : t('box_leave_tip')}
      </AppText>
    </View>
  );
}

const ground = gradient('radial-gradient(ellipse 80% 90% at 50% 40%, #0D2B4A, #070F1A 85%)');

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', gap: 8 },
  disc: { width: 92, height: 92, alignItems: 'center', justifyContent: 'center' },
  ring: { borderRadius: 46, borderWidth: 3, borderColor: 'rgba(0, 174, 255, 0.16)', borderTopColor: accent },
});
