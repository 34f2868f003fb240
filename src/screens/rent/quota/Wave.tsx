import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { nativeDriver, useScreen } from '@/core/theme/design';

const CREST = 9;
const ROUND = 4800;
/** How long the water takes to rise by the whole height, in milliseconds. */
const RISE = 5000;

/** The path of two waves, each as wide as the screen, so that a shift by one wave looks the same. */
function waveOf(width: number, height: number, offset: number): string {
  const half = width / 2;
  const start = -width + offset * width;
  const crests = Array.from({ length: 6 }, (_, index) => {
    const x = start + index * half;
    const y = index % 2 ? CREST * 2 : 0;
    return `Q${x + half / 2} ${y} ${x + half} ${CREST}`;
  });
  return `M${start} ${CREST}${crests.join('')}V${height}H${start}Z`;
}

/** An animated wave that rises to a share of the height, from 0 to 1. */
export function Wave({ share, height, colour }: { share: number; height: number; colour: string }) {
  const { width } = useScreen();
  const [drift] = useState(() => new Animated.Value(0));
  const [level] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    const loop = Animated.loop(
      Animated.timing(drift, { toValue: 1, duration: ROUND, easing: Easing.linear, ...nativeDriver }),
    );
    loop.start();
    return () => loop.stop();
  }, [drift]);
  useLayoutEffect(() => {
    level.setValue(0);
    const rise = Animated.timing(level, {
      toValue: share,
      duration: RISE * share,
      easing: Easing.out(Easing.quad),
      ...nativeDriver,
    });
    rise.start();
    return () => rise.stop();
  }, [level, share]);
  const up = level.interpolate({ inputRange: [0, 1], outputRange: [height * 0.9, height * 0.15] });
  const across = drift.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] });
  return (
    <View style={[StyleSheet.absoluteFill, { overflow: 'hidden', pointerEvents: 'none' }]}>
      <Animated.View style={{ transform: [{ translateY: up }] }}>
        <Animated.View style={{ width: 3 * width, transform: [{ translateX: across }] }}>
          <Svg width={3 * width} height={height} viewBox={`0 0 ${3 * width} ${height}`}>
            <Path d={waveOf(width, height, 1)} fill={colour} fillOpacity={0.35} />
            <Path d={waveOf(width, height, 0.7)} fill={colour} fillOpacity={0.5} />
          </Svg>
        </Animated.View>
      </Animated.View>
    </View>
  );
}
