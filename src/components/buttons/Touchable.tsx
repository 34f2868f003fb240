import type { Ref } from 'react';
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
  /** What a screen reader says, where the content isn't text that says it. */
  label?: string;
  /**
   * "page" (as usual) for what opens a page or sends something: guarded against double taps, app-wide.
   * "plain" for chips, switches and steppers, which people tap quickly.
   */
  kind?: 'page' | 'plain';
  /** How long the guard holds other taps back, in milliseconds. */
  throttleTime?: number;
  onPress?: (event: GestureResponderEvent) => void;
  style?: StyleProp<ViewStyle>;
  /** How the content looks while pressed; 1 changes nothing. */
  pressedOpacity?: number;
  ref?: Ref<View>;
}

/** The one thing to tap. */
export function Touchable({
  label,
  kind = 'page',
  throttleTime,
  onPress,
  style,
  pressedOpacity = 0.6,
  ...others
}: TouchableProps) {
  // A browser reads the state by these names only.
  const { selected, checked, expanded, busy } = others.accessibilityState ?? {};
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
      onPress={
        onPress &&
        ((event) => void (kind === 'page' ? HandleSingleTap(() => onPress(event), throttleTime) : onPress(event)))
      }
      style={({ pressed }) => [style, pressed && { opacity: pressedOpacity }]}
    />
  );
}
