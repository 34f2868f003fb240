import { useLayoutEffect, useState, type ReactNode } from 'react';
import { Animated, View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { corner, nativeDriver } from '@/core/theme/design';
import { useDelay } from '@/core/net/delays';
import { DelayOverlay } from './Delay';

/** From this height on, there is room for the notice that loading takes long. */
const ROOMY = 56;

/** Placeholder shapes in the size of the coming content, so that nothing jumps. They pulse together. */
export function Skeleton({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const [breath] = useState(() => new Animated.Value(1));
  const [isLow, setLow] = useState(false);
  const delay = useDelay(!isLow);
  const pulses = !delay;
  useLayoutEffect(() => {
    if (!pulses) return undefined;
    const to = (toValue: number) => Animated.timing(breath, { toValue, duration: 750, ...nativeDriver });
    const loop = Animated.loop(Animated.sequence([to(0.6), to(1)]));
    loop.start();
    return () => loop.stop();
  }, [breath, pulses]);
  return (
    <Animated.View
      // A screen reader finds no button in a progress bar.
      accessibilityRole={delay ? undefined : 'progressbar'}
      onLayout={({ nativeEvent }) => setLow(nativeEvent.layout.height < ROOMY)}
      // `breath.setValue(1)` wouldn't last: phones report later where the animation stopped.
      style={[{ opacity: pulses ? breath : 1 }, style]}
    >
      {children}
      <DelayOverlay delay={delay} />
    </Animated.View>
  );
}

/** One shape, by default as high as a line of text. */
export function Bone({
  width = '100%',
  height = 12,
  style,
}: {
  width?: DimensionValue;
  height?: number;
  style?: StyleProp<ViewStyle>;
}) {
  const colours = useColours();
  return <View style={[{ width, height, borderRadius: corner.s, backgroundColor: colours.BoneColor }, style]} />;
}
