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
  /** For screen readers, where the content isn't text. */
  label?: string;
  /**
   * "page" (the default) opens a page or sends something, and is guarded against double taps, app-wide.
   * "plain" is for chips, switches and steppers, which people tap quickly.
   */
  kind?: 'page' | 'plain';
  /** How long the guard ignores other taps, in milliseconds. */
  throttleTime?: number;
  onPress?: (event: GestureResponderEvent) => void;
  style?: StyleProp<ViewStyle>;
  /** The opacity while pressed; 1 for no change. */
  pressedOpacity?: number;
  ref?: Ref<View>;
}

/** The base of everything that can be tapped. */
export function Touchable({
  label,
  kind = 'page',
  throttleTime,
  onPress,
  style,
  pressedOpacity = 0.6,
  ...others
}: TouchableProps) {
  // Browsers know the state by these names only.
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
