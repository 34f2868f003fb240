import { useRef, useState } from 'react';
import { Animated, type GestureResponderEvent } from 'react-native';
import { useScreen } from '@/core/theme/design';
import { isKept } from './Framed';

/** A finger that has moved this far either swipes or scrolls. */
const SLOP = 10;
/** A swipe of this length changes the tab. */
const ENOUGH = 70;
const DURATION = 180;

/** Changes tabs by swiping sideways: the tab in front and its neighbour follow the finger. */
export function useTabSwipe<Name extends string>(names: readonly Name[], front: Name, onChange: (name: Name) => void) {
  const { width } = useScreen();
  const [shift] = useState(() => new Animated.Value(0));
  /** The neighbour that the swipe reveals. */
  const [next, setNext] = useState<Name>();
  const touch = useRef<{ x: number; y: number; isSwipe: boolean }>(undefined);
  const neighbourAt = (across: number): Name | undefined => names[names.indexOf(front) + (across < 0 ? 1 : -1)];

  const settle = (across: number) => {
    const chosen = Math.abs(across) > ENOUGH ? neighbourAt(across) : undefined;
    const toValue = chosen === undefined ? 0 : Math.sign(across) * width;
    // The transforms end in the render that changes the tab, which a native animation would outlast.
    Animated.timing(shift, { toValue, duration: DURATION, useNativeDriver: false }).start(() => {
      if (chosen !== undefined) onChange(chosen);
      setNext(undefined);
    });
  };

  return {
    next,
    /** How far a tab is moved to the right. */
    shiftOf: (name: Name) =>
      next === undefined
        ? undefined
        : name === front
          ? shift
          : name === next
            ? Animated.add(shift, (names.indexOf(next) - names.indexOf(front)) * width)
            : undefined,
    handlers: {
      onTouchStart: (event: GestureResponderEvent) => {
        const [finger, ...others] = event.nativeEvent.touches;
        const isFree = finger && !others.length && next === undefined && !isKept(event);
        touch.current = isFree ? { x: finger.pageX, y: finger.pageY, isSwipe: false } : undefined;
      },
      onTouchMove: ({ nativeEvent }: GestureResponderEvent) => {
        const [start, finger] = [touch.current, nativeEvent.touches[0]];
        if (!start || !finger) return;
        const [across, down] = [finger.pageX - start.x, finger.pageY - start.y];
        if (!start.isSwipe) {
          if (Math.max(Math.abs(across), Math.abs(down)) < SLOP) return;
          start.isSwipe = Math.abs(across) > 2 * Math.abs(down);
          if (!start.isSwipe) return void (touch.current = undefined);
        }
        const neighbour = neighbourAt(across);
        shift.setValue(neighbour === undefined ? 0 : across);
        if (neighbour !== next) setNext(neighbour);
      },
      onTouchEnd: ({ nativeEvent }: GestureResponderEvent) => {
        const [start, finger] = [touch.current, nativeEvent.changedTouches[0]];
        touch.current = undefined;
        if (start?.isSwipe) settle(finger ? finger.pageX - start.x : 0);
      },
      onTouchCancel: () => {
        const start = touch.current;
        touch.current = undefined;
        if (start?.isSwipe) settle(0);
      },
      // Takes the touch from the row below the finger, which would open when it lifts.
      onMoveShouldSetResponderCapture: () => touch.current?.isSwipe === true,
    },
  };
}
