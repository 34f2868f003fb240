import { use, useRef, useState, type Ref } from 'react';
import { StyleSheet, type GestureResponderEvent, type StyleProp, type View, type ViewStyle } from 'react-native';
import { HandleSingleTap, isMisplaced, SETTLED } from '@/core/helpers/tap';
import { ThisForm } from '@/core/navigation/sending';
import { ChangedAt } from '@/platform/list/leaving';
import { ReadablePressable } from '@/platform/voiceover';
import type { TouchedProps } from '@/platform/voiceover/types';

export interface TouchableProps extends Omit<TouchedProps, 'style' | 'onPress'> {
  /** For screen readers, where the content isn't text. */
  label?: string;
  /**
   * "page" (the default) opens a page or sends something, and is guarded against double taps, app-wide.
   * "plain" is for chips, switches and steppers, which people tap quickly.
   */
  kind?: 'page' | 'plain';
  /**
   * Changes what a form sends, so it rests while that is on its way (`useAction`). Choices and switches are inputs by themselves: `false` for
   * those that only change what a list shows.
   */
  isInput?: boolean;
  /** How long it ignores further taps, in milliseconds. Everything else can be tapped again after half a second at most. */
  throttleTime?: number;
  onPress?: (event: GestureResponderEvent) => void;
  style?: StyleProp<ViewStyle>;
  /** The opacity while pressed; 1 for no change. */
  pressedOpacity?: number;
  ref?: Ref<View>;
}

const inputs: readonly unknown[] = ['radio', 'checkbox', 'switch'];

/** The look of an input that rests. */
export const atRest = { opacity: 0.4 };

/** How long other buttons ignore taps after one of them. */
const GUARD = 500;

const REACH = 40;
const missing = (length: unknown) => (typeof length === 'number' ? Math.max(0, (REACH - length) / 2) : 0);

/** How far the touch area extends beyond the style: to 40 points where the height is known, so that it takes nothing from neighbours. */
function slopOf(style: StyleProp<ViewStyle>): TouchedProps['hitSlop'] {
  const { height, minHeight, width, minWidth } = StyleSheet.flatten(style) ?? {};
  if (height === undefined && minHeight === undefined) return 8;
  const [vertical, horizontal] = [missing(height ?? minHeight), missing(width ?? minWidth)];
  return { top: vertical, bottom: vertical, left: horizontal, right: horizontal };
}

/** The base of everything that can be tapped. */
export function Touchable({
  label,
  kind = 'page',
  isInput: isNamedInput,
  throttleTime = GUARD,
  onPress,
  style,
  pressedOpacity = 0.6,
  ...others
}: TouchableProps) {
  // Browsers know the state by these names only.
  const { selected, checked, expanded, busy } = others.accessibilityState ?? {};
  const openAgainAt = useRef(0);
  const [cameAt] = useState(() => Date.now());
  const changedAt = use(ChangedAt);
  const [ignored, setIgnored] = useState(0);
  const isInput = isNamedInput ?? inputs.includes(others.role);
  const form = isInput ? use(ThisForm) : undefined;
  const press = (event: GestureResponderEvent) => {
    if (!form?.isSent()) onPress?.(event);
  };
  /** Whether a tap was meant for what was here before. Then the button rests until the next tap counts. */
  const ignores = (event: GestureResponderEvent, since: number | null) => {
    if (!isMisplaced(event, openAgainAt, since)) return false;
    setIgnored((count) => count + 1);
    setTimeout(() => setIgnored((count) => count - 1), SETTLED);
    return true;
  };
  const pressAtOnce = (event: GestureResponderEvent) => {
    if (!ignores(event, 0)) press(event);
  };
  const pressOnce = (event: GestureResponderEvent) => {
    if (Date.now() < openAgainAt.current) return;
    // Whoever takes several rows out of a form taps the same place for each, and sends nothing yet.
    if (ignores(event, isInput ? null : Math.max(cameAt, changedAt.current))) return;
    HandleSingleTap(
      () => {
        if (throttleTime > GUARD) openAgainAt.current = Date.now() + throttleTime;
        press(event);
      },
      Math.min(throttleTime, GUARD),
    );
  };
  return (
    <ReadablePressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-selected={selected}
      aria-checked={checked}
      aria-expanded={expanded}
      aria-busy={busy}
      aria-disabled={form?.isResting || undefined}
      hitSlop={slopOf(style)}
      {...others}
      onPress={onPress && (kind === 'page' ? pressOnce : pressAtOnce)}
      style={({ pressed }) => [
        style,
        pressed && { opacity: pressedOpacity },
        (ignored > 0 || form?.isResting) && atRest,
      ]}
    />
  );
}
