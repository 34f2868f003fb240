import { useRef, type Ref } from 'react';
import {
  Pressable,
  type GestureResponderEvent,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';
import { HandleSingleTap } from '@/core/helpers/tap';

export interface TouchableProps extends Omit<PressableProps, 'style' | 'onPress'> {
  /** For screen readers, where the content isn't text. */
  label?: string;
  /**
   * "page" (the default) opens a page or sends something, and is guarded against double taps, app-wide.
   * "plain" is for chips, switches and steppers, which people tap quickly.
   */
  kind?: 'page' | 'plain';
  /** How long it ignores further taps, in milliseconds. Everything else can be tapped again after half a second at most. */
  throttleTime?: number;
  onPress?: (event: GestureResponderEvent) => void;
  style?: StyleProp<ViewStyle>;
  /** The opacity while pressed; 1 for no change. */
  pressedOpacity?: number;
  ref?: Ref<View>;
}

/** How long other buttons ignore taps after one of them. */
const GUARD = 500;

/** The base of everything that can be tapped. */
export function Touchable({
  label,
  kind = 'page',
  throttleTime = GUARD,
  onPress,
  style,
  pressedOpacity = 0.6,
  ...others
}: TouchableProps) {
  // Browsers know the state by these names only.
  const { selected, checked, expanded, busy } = others.accessibilityState ?? {};
  const openAgainAt = useRef(0);
  const pressOnce = (event: GestureResponderEvent) => {
    if (Date.now() < openAgainAt.current) return;
    HandleSingleTap(
      () => {
        if (throttleTime > GUARD) openAgainAt.current = Date.now() + throttleTime;
        onPress?.(event);
      },
      Math.min(throttleTime, GUARD),
    );
  };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-selected={selected}
      aria-checked={checked}
      aria-expanded={expanded}
      aria-busy={busy}
      hitSlop={8}
      {...others}
      onPress={onPress && (kind === 'page' ? pressOnce : onPress)}
      style={({ pressed }) => [style, pressed && { opacity: pressedOpacity }]}
    />
  );
}
