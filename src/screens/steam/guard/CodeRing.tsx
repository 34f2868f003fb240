import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';

const [SIZE, WIDTH] = [196, 8];
const RADIUS = (SIZE - WIDTH) / 2;
const LENGTH = 2 * Math.PI * RADIUS;

/** A ring that empties clockwise. `share` is the part that has passed, from 0 to 1. */
export function CodeRing({ share, children }: { share: number; children: ReactNode }) {
  const colours = useColours();
  const ring = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, strokeWidth: WIDTH, fill: 'none' };
  return (
    <View style={styles.ring}>
      <Svg width={SIZE} height={SIZE} style={styles.lines}>
        <Circle {...ring} stroke={colours.PlateGrayColor} />
        <Circle
          {...ring}
          stroke={colours.ThemeColor}
          strokeLinecap="round"
          strokeDasharray={[LENGTH, LENGTH]}
          // A negative offset makes the ring empty from its start.
          strokeDashoffset={-LENGTH * share}
        />
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { width: SIZE, height: SIZE, gap: space.xs, alignItems: 'center', justifyContent: 'center' },
  lines: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
