import { useEffect, useLayoutEffect, useState, type ReactNode } from 'react';
import {
  Animated,
  Easing,
  Keyboard,
  Pressable,
  StyleSheet,
  type GestureResponderEvent,
  type ViewStyle,
} from 'react-native';
import { focusedField } from '@/platform/focus';
import { HandleSingleTap } from '@/core/helpers/tap';
import { useBackKey } from '@/core/navigation/useBackKey';
import { CommonTransparentBlack_50 } from '@/core/theme/colours';
import { nativeDriver } from '@/core/theme/design';
import { isMotionReduced } from '@/core/theme/motion';
import { darken, useIsShown } from './Layer';

export interface OverProps {
  /** The way out: a tap outside and the back key. `undefined` where only the content's own buttons may close it. */
  onClose: (() => void) | undefined;
  children: ReactNode;
  style?: ViewStyle;
  /** The name for screen readers. */
  label?: string;
  /**
   * For routes that are overlays: renders in the screen itself, so that what opens from there lies above, and so do the app's cards.
   */
  isInScreen?: boolean;
}

/** Animates from 0 to 1 when the component mounts. */
export function useEntrance(duration: number): Animated.Value {
  const [progress] = useState(() => new Animated.Value(isMotionReduced() ? 1 : 0));
  useLayoutEffect(() => {
    Animated.timing(progress, { toValue: 1, duration, easing: Easing.out(Easing.cubic), ...nativeDriver }).start();
  }, [progress, duration]);
  return progress;
}

/** For what lies beside a dialog, sheet or menu. */
export function useTapOutside(onClose: ((event: GestureResponderEvent) => void) | undefined) {
  const [fieldBelow] = useState(focusedField);
  if (!onClose) return undefined;
  return (event: GestureResponderEvent) =>
    HandleSingleTap(() => {
      // iPhones have no other way to hide the keyboard of numbers, and what was typed would go with the form.
      if (Keyboard.isVisible() && focusedField() !== fieldBelow) Keyboard.dismiss();
      else onClose(event);
    });
}

export interface BackdropProps {
  progress: Animated.Value;
  onClose?: (event?: GestureResponderEvent) => void;
  /** Called by the back key; by default `onClose`. */
  onBack?: () => void;
  colour?: string;
}

export function Backdrop({ progress, onClose, onBack = onClose, colour = CommonTransparentBlack_50 }: BackdropProps) {
  const isShown = useIsShown();
  useBackKey(() => onBack?.(), isShown);
  const close = useTapOutside(onClose);
  const isDark = isShown && colour !== 'transparent';
  useEffect(() => {
    if (!isDark) return undefined;
    darken(1);
    return () => darken(-1);
  }, [isDark]);
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: colour, opacity: progress }]}>
      <Pressable style={StyleSheet.absoluteFill} onPress={close} aria-hidden tabIndex={-1} />
    </Animated.View>
  );
}
