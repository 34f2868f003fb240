import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { ActivityIndicator, Animated, Easing, StyleSheet, View } from 'react-native';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { callApi } from '@/core/net/callApi';
import { usePoll } from '@/core/net/queries';
import { today } from '@/core/helpers/timeTexts';
import { Common359B13, useColours } from '@/core/theme/colours';
import { nativeDriver, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { getUpdateState } from '../api';

const [FILLS_IN, EVERY] = [5000, 3000];
const fill = gradient('linear-gradient(90deg, rgba(57, 89, 220, 0), rgba(57, 89, 220, 1))');

/**
 * Shows the server's progress while it counts a user's trade-ups. `sureBack` is called with whether it has finished.
 */
export function DiagnosisLoadingDiaolg({ sureBack }: { sureBack: (isDone: boolean) => void }) {
  const colours = useColours();
  const t = useTexts();
  const screen = useScreen();
  const [isDone, setDone] = useState(false);
  const [day] = useState(today);
  const [progress] = useState(() => new Animated.Value(0));
  const width = Math.min(screen.width - 90, 340);
  const bar = width - 48;

  useLayoutEffect(() => {
    const filling = Animated.timing(progress, {
      toValue: 1,
      duration: FILLS_IN,
      easing: Easing.linear,
      ...nativeDriver,
    });
    filling.start();
    return () => filling.stop();
  }, [progress]);

  // The last known status. A failed request doesn't change it.
  const status = useRef<number | undefined>(0);
  const ask = async () => {
    status.current = (await callApi(getUpdateState, null, { quiet: true }))?.FetchStatus;
  };
  const begin = useEffectEvent(() => void ask().catch(() => undefined));
  useEffect(() => begin(), []);
  usePoll(async () => (status.current === 0 ? ask() : setDone(true)), EVERY, !isDone);

  const row = (text: string) => (
    <View style={styles.row}>
      <View style={styles.line}>
        <AppText size={13} numberOfLines={1} style={styles.text}>
          {text}
        </AppText>
        {isDone ? (
          <CircleCheck size={16} color={Common359B13} />
        ) : (
          <ActivityIndicator size={15} color={colours.ThemeColor} />
        )}
      </View>
      <View style={[styles.track, { backgroundColor: colours.TagBackGroundColor }]}>
        <Animated.View
          style={[
            styles.fill,
            fill,
            {
              width: bar,
              transform: [{ translateX: progress.interpolate({ inputRange: [0, 1], outputRange: [-bar, 0] }) }],
            },
          ]}
        />
      </View>
    </View>
  );
  return (
    <Dialog
      title={t('trade_up_get_data')}
      maskClosable={false}
      onClose={() => sureBack(isDone)}
      style={{ width, padding: space.xl, gap: space.l, borderRadius: 16 }}
    >
      {row(t('trade_up_updata_time', { date: day }))}
      {row(t('trade_up_escalation'))}
      <Button title={t('mine_complete')} onPress={() => sureBack(isDone)} />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.s },
  line: { height: 20, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  track: { height: 4, borderRadius: 2, overflow: 'hidden' },
  fill: { height: 4, borderRadius: 2 },
});
