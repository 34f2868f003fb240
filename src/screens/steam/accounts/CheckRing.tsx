import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { nativeDriver, space, tabularNums } from '@/core/theme/design';

/** A rotating ring around the percentage of a check and the name of its step. */
export function CheckRing({ percent, step }: { percent: number; step: string }) {
  const colours = useColours();
  const [turn] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    const loop = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 1000, easing: Easing.linear, ...nativeDriver }),
    );
    loop.start();
    return () => loop.stop();
  }, [turn]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <>
      <View
        accessibilityRole="progressbar"
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={percent}
        accessibilityLabel={step}
        style={styles.ring}
      >
        <Animated.View
          style={[
            styles.circle,
            { borderColor: colours.PlateGrayColor, borderTopColor: colours.ThemeColor, transform: [{ rotate }] },
          ]}
        />
        <AppText size={32} bold style={tabularNums}>
          {percent}
          <AppText size="large">%</AppText>
        </AppText>
      </View>
      <AppText tone="sub">{step}</AppText>
    </>
  );
}

const styles = StyleSheet.create({
  ring: { width: 148, height: 148, marginBottom: space.s, alignItems: 'center', justifyContent: 'center' },
  circle: { ...StyleSheet.absoluteFill, borderWidth: 6, borderRadius: 74 },
});
