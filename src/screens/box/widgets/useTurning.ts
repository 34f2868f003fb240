import { useLayoutEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { nativeDriver } from '@/core/theme/design';

/** A style that rotates an `Animated.View` while `isOn`. `duration`: the milliseconds of one rotation. */
export function useTurning(duration: number, isOn = true) {
  const [turn] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    if (!isOn) return undefined;
    const loop = Animated.loop(Animated.timing(turn, { toValue: 1, duration, easing: Easing.linear, ...nativeDriver }));
    loop.start();
    return () => {
      loop.stop();
      turn.setValue(0);
    };
  }, [turn, duration, isOn]);
  return { transform: [{ rotate: turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) }] };
}
