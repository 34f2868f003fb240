import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture } from '@/components/images/Picture';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { nativeDriver, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { FINISHING, WORKING } from './useGeneration';

const [WIDTH, HEIGHT] = [200, 132];
const BLUE = '#5C8DFF';
const beam = gradient('linear-gradient(180deg, rgba(92, 141, 255, 0), rgba(92, 141, 255, 0.55))');

const corners: ViewStyle[] = [
  { top: 0, left: 0, borderTopWidth: 2, borderLeftWidth: 2 },
  { top: 0, right: 0, borderTopWidth: 2, borderRightWidth: 2 },
  { bottom: 0, left: 0, borderBottomWidth: 2, borderLeftWidth: 2 },
  { bottom: 0, right: 0, borderBottomWidth: 2, borderRightWidth: 2 },
];

/** The animation while the AI is working: a beam scans the wanted item, and a progress bar fills. */
export function Robot({ picture, isFinishing }: { picture: string; isFinishing: boolean }) {
  const t = useTexts();
  const [scan] = useState(() => new Animated.Value(0));
  const [progress] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    const loop = Animated.loop(
      Animated.timing(scan, { toValue: 1, duration: 1600, easing: Easing.inOut(Easing.quad), ...nativeDriver }),
    );
    loop.start();
    return () => loop.stop();
  }, [scan]);
  useLayoutEffect(() => {
    Animated.timing(progress, {
      // The bar stops before its end until the response has arrived.
      toValue: isFinishing ? 1 : 0.88,
      duration: isFinishing ? FINISHING * 0.8 : WORKING,
      easing: Easing.out(Easing.quad),
      ...nativeDriver,
    }).start();
  }, [progress, isFinishing]);
  return (
    <View style={styles.robot} accessibilityRole="progressbar">
      <View style={styles.frame}>
        <Picture address={picture} width={WIDTH - 24} height={HEIGHT - 24} />
        {corners.map((corner, at) => (
          <View key={at} style={[styles.corner, corner]} />
        ))}
        <Animated.View
          style={[
            styles.beam,
            beam,
            { transform: [{ translateY: scan.interpolate({ inputRange: [0, 1], outputRange: [-40, HEIGHT] }) }] },
          ]}
        />
      </View>
      <View style={styles.track}>
        <Animated.View
          style={[
            styles.fill,
            { transform: [{ translateX: progress.interpolate({ inputRange: [0, 1], outputRange: [-WIDTH, 0] }) }] },
          ]}
        />
      </View>
      <AppText size="small" tone="sub">
        {t(isFinishing ? 'trade_up_ai_finishing' : 'trade_up_ai_working')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  robot: { alignItems: 'center', gap: space.m, paddingVertical: space.s },
  frame: { width: WIDTH, height: HEIGHT, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  corner: { position: 'absolute', width: 16, height: 16, borderColor: BLUE },
  beam: { position: 'absolute', top: 0, left: 0, right: 0, height: 40, borderBottomWidth: 1, borderColor: BLUE },
  track: { width: WIDTH, height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: 'rgba(92, 141, 255, 0.2)' },
  fill: { width: WIDTH, height: 4, borderRadius: 2, backgroundColor: BLUE },
});
