import { use, useEffect, useRef, type Ref } from 'react';
import { StyleSheet, type GestureResponderEvent, type StyleProp, type View, type ViewStyle } from 'react-native';
import { HandleSingleTap, lastTapHere } from '@/core/helpers/tap';
import { pauseLeft } from '@/core/helpers/time';
import { noteEntry } from '@/core/navigation/leaving';
import { ThisRoute } from '@/core/navigation/router';
import { InForm, ThisForm } from '@/core/navigation/sending';
import { ChangedAt } from '@/platform/list/changedAt';
import { ReadablePressable } from '@/platform/voiceover';
import type { TouchedProps } from '@/platform/voiceover/types';

/** An async function isn't among it: `useAction` makes a `run` of it, which ignores a second tap and shows a failure. */
export type Tapped = void | undefined | '' | boolean | Promise<boolean>;

export interface TouchableProps extends Omit<TouchedProps, 'style' | 'onPress'> {
  /** For screen readers, where the content isn't text. */
  label?: string;
  /**
   * Pays, lists, accepts, gives away or deletes something at once. It ignores whoever goes on tapping the place where it has come up, until
   * they pause for a second.
   */
  commits?: boolean;
  /** Changes its form with each tap, as a stepper does. Choices and switches are inputs by their role. */
  isInput?: boolean;
  onPress?: (event: GestureResponderEvent) => Tapped;
  style?: StyleProp<ViewStyle>;
  /** The opacity while pressed; 1 for no change. */
  pressedOpacity?: number;
  ref?: Ref<View>;
}

const inputs: readonly unknown[] = ['radio', 'checkbox', 'switch'];

/** The look of an input that rests. */
export const atRest = { opacity: 0.4 };

const REACH = 40;
const missing = (length: unknown) => (typeof length === 'number' ? Math.max(0, (REACH - length) / 2) : 0);

/** How far the touch area extends beyond the style: to 40 points where the height is known, so that it takes nothing from neighbours. */
function slopOf(style: StyleProp<ViewStyle>): TouchedProps['hitSlop'] {
  const { height, minHeight, width, minWidth } = StyleSheet.flatten(style) ?? {};
  if (height === undefined && minHeight === undefined) return 8;
  const [vertical, horizontal] = [missing(height ?? minHeight), missing(width ?? minWidth)];
  return { top: vertical, bottom: vertical, left: horizontal, right: horizontal };
}

/**
 * The base of everything that can be tapped. After a tap, the app ignores others for half a second. Inputs and tabs begin no such pause, since
 * people tap them quickly. While a form is being sent, its inputs rest, as does all else in its content, except buttons. Inputs count as something entered.
 */
export function Touchable({
  label,
  commits = false,
  isInput = false,
  onPress,
  style,
  pressedOpacity = 0.6,
  ...others
}: TouchableProps) {
  const { role, disabled, accessibilityState = {} } = others;
  // Browsers know the state by these names only.
  const { selected, checked, expanded, busy } = accessibilityState;
  const changesForm = isInput || inputs.includes(role);
  const form = use(InForm) || changesForm ? use(ThisForm) : undefined;
  const screen = changesForm ? use(ThisRoute).key : '';
  const changedAt = use(ChangedAt);
  const cameAt = useRef(0);
  useEffect(() => {
    cameAt.current = Date.now();
  }, [commits, disabled]);
  const press = (event: GestureResponderEvent) => {
    const before = lastTapHere(event);
    const goesOn = !!before && pauseLeft(1000, Math.max(before, cameAt.current, changedAt.current)) > 0;
    // A finger that was on its way when the rows changed places means the one that was there.
    const isLate = !!event?.nativeEvent?.pageX && pauseLeft(300, changedAt.current) > 0;
    if (isLate || (commits && goesOn) || form?.isSent()) return;
    const act = () => {
      if (changesForm) noteEntry(screen);
      onPress?.(event);
    };
    HandleSingleTap(act, changesForm || role === 'tab' ? 0 : undefined);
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
      onPress={onPress && press}
      style={({ pressed }) => [style, pressed && { opacity: pressedOpacity }, form?.isResting && atRest]}
    />
  );
}
