import { useLayoutEffect, useState, type ReactNode } from 'react';
import { Animated, View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { corner, nativeDriver } from '@/core/theme/design';

/** Shapes of what is on its way, in the size that it will have: nothing jumps when it comes. They breathe together. */
export function Skeleton({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const [breath] = useState(() => new Animated.Value(1));
  useLayoutEffect(() => {
    const to = (toValue: number) => Animated.timing(breath, { toValue, duration: 750, ...nativeDriver });
    const loop = Animated.loop(Animated.sequence([to(0.45), to(1)]));
    loop.start();
    return () => loop.stop();
  }, [breath]);
  return (
    <Animated.View accessibilityRole="progressbar" style={[{ opacity: breath }, style]}>
      {children}
    </Animated.View>
  );
}

/** One shape: a line of text unless it is given another height. */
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
  return (
    <View style={[{ width, height, borderRadius: corner.s, backgroundColor: colours.TagBackGroundColor }, style]} />
  );
}
