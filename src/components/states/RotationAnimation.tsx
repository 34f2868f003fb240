import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, View } from 'react-native';
import LoaderCircle from 'lucide-react-native/icons/loader-circle';
import { CommonWhite } from '@/core/theme/colours';
import { nativeDriver } from '@/core/theme/design';

/** A spinner for waiting on an outside app. */
export function RotationAnimation() {
  const [turn] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    const loop = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 2000, easing: Easing.linear, ...nativeDriver }),
    );
    loop.start();
    return () => loop.stop();
  }, [turn]);
  return (
    <View
      accessibilityRole="progressbar"
      style={{
        alignSelf: 'center',
        width: 48,
        height: 48,
        borderRadius: 24,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: '#00A0E4',
      }}
    >
      <Animated.View
        style={{ transform: [{ rotate: turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) }] }}
      >
        <LoaderCircle size={30} color={CommonWhite} />
      </Animated.View>
    </View>
  );
}
