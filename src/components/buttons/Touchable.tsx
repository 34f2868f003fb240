import { use, useEffect, useRef, useState, type Ref } from 'react';
import { StyleSheet, type GestureResponderEvent, type StyleProp, type View, type ViewStyle } from 'react-native';
import { DOUBLE_TAP, HandleSingleTap, ignoreTap } from '@/core/helpers/tap';
import { pauseLeft } from '@/core/helpers/time';
import { noteEntry } from '@/core/navigation/leaving';
import { tappedOn } from '@/core/navigation/place';
import { ThisRoute } from '@/core/navigation/router';
import { ThisForm } from '@/core/navigation/sending';
import { SidePageShows } from '@/core/net/reload';
import { ChangedAt } from '@/platform/list/leaving';
import { ReadablePressable } from '@/platform/voiceover';
import type { TouchedProps } from '@/platform/voiceover/types';

/** An async function isn't among it: `useAction` makes a `run` of it, which ignores a second tap and shows a failure. */
export type Tapped = void | undefined | '' | boolean | Promise<boolean>;

export interface TouchableProps extends Omit<TouchedProps, 'style' | 'onPress'> {
  /** For screen readers, where the content isn't text. */
  label?: string;
  /**
   * "page" (the default) opens a page or sends something, and is guarded against double taps, app-wide.
   * "plain" is for chips, switches and steppers, which people tap quickly.
   * "more" is for rows that add one more with each tap, as quickly. Once rows have moved, it is guarded like a page's.
   */
  kind?: 'page' | 'plain' | 'more';
  /**
   * Changes what a form sends, so it rests while that is on its way (`useAction`). Choices and switches are inputs by themselves: `false` for
   * those that only change what a list shows.
   */
  isInput?: boolean;
  /**
   * Pays, lists or accepts something. When it comes up below a finger that goes on tapping, it waits for a second without taps; all others
   * are heard after a second, however often they are tapped.
   */
  commits?: boolean;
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

/** The base of everything that can be tapped. */
export function Touchable({
  label,
  kind = 'page',
  isInput: isNamedInput,
  commits = false,
  onPress,
  style,
  pressedOpacity = 0.6,
  ...others
}: TouchableProps) {
  // Browsers know the state by these names only.
  const { selected, checked, expanded, busy } = others.accessibilityState ?? {};
  const cameAt = useRef(0);
  // Taps on a disabled button go unnoticed, so one that commits comes up anew when it is enabled.
  const isWaiting = commits && !!others.disabled;
  useEffect(() => {
    cameAt.current = Date.now();
  }, [isWaiting]);
  const changedAt = use(ChangedAt);
  const isPageShown = use(SidePageShows);
  const [ignored, setIgnored] = useState(0);
  const isInput = isNamedInput ?? inputs.includes(others.role);
  const form = isInput ? use(ThisForm) : undefined;
  const screen = isInput ? use(ThisRoute).key : '';
  const press = (event: GestureResponderEvent) => {
    // Whoever takes several rows out of a form taps the same place for each, and sends nothing yet.
    const isFree = kind === 'plain' || isInput;
    // A double tap on what opens a dialog has its second half there, on whatever slides by.
    const isNew = pauseLeft(DOUBLE_TAP, cameAt.current) > 0;
    const shownAt = (isFree || kind === 'more') && !isNew ? 0 : cameAt.current;
    // A list reuses its rows: the same button may stand for another item by now.
    const button = kind === 'more' ? label : cameAt;
    const rest = ignoreTap(event, button, shownAt, commits, isFree ? 0 : changedAt.current);
    if (rest) {
      // The button looks disabled until the next tap counts.
      setIgnored((count) => count + 1);
      setTimeout(() => setIgnored((count) => count - 1), rest);
      return;
    }
    const act = () => {
      if (form?.isSent()) return;
      if (isInput) noteEntry(screen);
      tappedOn(isPageShown);
      onPress?.(event);
    };
    if (kind === 'page') HandleSingleTap(act);
    else act();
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
      style={({ pressed }) => [
        style,
        pressed && { opacity: pressedOpacity },
        (ignored > 0 || form?.isResting) && atRest,
      ]}
    />
  );
}
