import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, View } from 'react-native';
import { nativeDriver } from '@/core/theme/design';
import { AppText, type AppTextProps } from './AppText';

const GAP = 50;
/** Points per second. */
const SPEED = 50;
const PAUSE = 3000;

/** One line that scrolls when it is too long for its container. */
export function Marquee({ children, style, ...words }: Omit<AppTextProps, 'children'> & { children: string }) {
  const [place, setPlace] = useState(0);
  const [length, setLength] = useState(0);
  const [shift] = useState(() => new Animated.Value(0));
  const moves = place > 0 && length > place;
  const isCentred = words.align === 'center';

  useLayoutEffect(() => {
    if (!moves) return undefined;
    const way = length + GAP;
    const run = Animated.loop(
      Animated.sequence([
        Animated.delay(PAUSE),
        Animated.timing(shift, {
          toValue: -way,
          duration: (way / SPEED) * 1000,
          easing: Easing.linear,
          ...nativeDriver,
        }),
      ]),
    );
    run.start();
    return () => {
      run.stop();
      shift.setValue(0);
    };
  }, [moves, length, shift]);

  return (
    <View
      onLayout={({ nativeEvent }) => setPlace(nativeEvent.layout.width)}
      style={[{ flex: 1, overflow: 'hidden' }, style]}
    >
      {/* Wider than any text, so that it never wraps. */}
      <Animated.View
        style={{
          width: 10_000,
          marginLeft: isCentred ? Math.max(0, (place - length) / 2) : 0,
          // Centred text would jump once it is measured.
          opacity: isCentred && !length ? 0 : 1,
          flexDirection: 'row',
          transform: [{ translateX: shift }],
        }}
      >
        <View onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}>
          <AppText {...words}>{children}</AppText>
        </View>
        {moves && (
          <AppText {...words} aria-hidden style={{ marginLeft: GAP }}>
            {children}
          </AppText>
        )}
      </Animated.View>
    </View>
  );
}
