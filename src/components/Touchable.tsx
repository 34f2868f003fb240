import { Pressable, type GestureResponderEvent, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { HandleSingleTap } from '@/core/tap';

export interface TouchableProps extends Omit<PressableProps, 'style' | 'onPress'> {
  /** What a screen reader says, where the content isn't text that says it. */
  label?: string;
  /**
   * "page" (as usual) for what opens a page or sends something: guarded against double taps, app-wide.
   * "plain" for chips, switches and steppers, which people tap quickly.
   */
  kind?: 'page' | 'plain';
  onPress?: (event: GestureResponderEvent) => void;
  style?: StyleProp<ViewStyle>;
  /** How the content looks while pressed; 1 changes nothing. */
  pressedOpacity?: number;
}

/** The one thing to tap. */
export function Touchable({ label, kind = 'page', onPress, style, pressedOpacity = 0.6, ...others }: TouchableProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={8}
      {...others}
      onPress={onPress && ((event) => void (kind === 'page' ? HandleSingleTap(() => onPress(event)) : onPress(event)))}
      style={({ pressed }) => [style, pressed && { opacity: pressedOpacity }]}
    />
  );
}
