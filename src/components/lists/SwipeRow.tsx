import { useEffect, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, PanResponder, View, type ViewStyle } from 'react-native';
import type Trash2 from 'lucide-react-native/icons/trash-2';
import { CommonEB4B4B, CommonWhite } from '@/core/theme/colours';
import { HandleSingleTap, lastTapHere } from '@/core/helpers/tap';
import { nativeDriver, useScreen } from '@/core/theme/design';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { focusedField, isFocusVisible } from '@/platform/focus';

interface SwipeAction {
  /** Shown where there is no icon. */
  label: string;
  icon?: typeof Trash2;
  colour?: string;
  /** Takes the row out of what a form sends, as in `Touchable`. */
  isInput?: boolean;
  onPress: () => void;
}

interface SwipeRowProps {
  /** The buttons that lie under the row's end. */
  actions: readonly SwipeAction[];
  isOpen: boolean;
  onChange: (isOpen: boolean) => void;
  /** Opens the row for a moment, to show what lies below it. */
  isPreview?: boolean;
  /** Can't be swiped for now, for example while rows are selected. */
  isLocked?: boolean;
  /** The width of a single button. */
  buttonWidth?: number;
  /** After a while the row moves a little, to show that it can be swiped. */
  showsHint?: boolean;
  /** Needs a background, since the button lies below it. */
  children: ReactNode;
}

/** One button is wider than several. */
const [ONE, EACH] = [120, 80];
/** How much of an open row stays visible at least. */
const LEFT = 57;
const HINT = 40;

// Leaves vertical scrolling to the browser.
const sideways = { touchAction: 'pan-y' } as ViewStyle;

/** A row that is swiped aside, by finger or mouse, to reveal its buttons. */
export function SwipeRow({
  actions,
  isOpen,
  onChange,
  isPreview = false,
  isLocked = false,
  buttonWidth = ONE,
  showsHint = false,
  children,
}: SwipeRowProps) {
  const [shift] = useState(() => new Animated.Value(0));
  const screen = useScreen();
  const width = actions.length > 1 ? Math.min(EACH * actions.length, screen.width - LEFT) : buttonWidth;
  const rest = isOpen || isPreview ? -width : 0;

  // A layout effect runs again when the screen is uncovered: covering it may have stopped the row halfway.
  useLayoutEffect(() => {
    Animated.timing(shift, { toValue: rest, duration: 180, ...nativeDriver }).start();
  }, [shift, rest]);
  const wasOpened = useRef(false);
  useLayoutEffect(() => {
    if (isOpen) wasOpened.current = true;
  }, [isOpen]);
  useEffect(() => {
    if (!showsHint) return undefined;
    const to = (toValue: number) => Animated.timing(shift, { toValue, duration: 260, ...nativeDriver });
    const hint = Animated.sequence([to(-HINT), to(0)]);
    // Nothing moves while somebody types. Whoever has opened the row needs no hint, which would close it.
    const wait = setTimeout(() => !wasOpened.current && !focusedField() && hint.start(), 3000);
    return () => {
      clearTimeout(wait);
      hint.stop();
    };
  }, [shift, showsHint]);

  const settle = (isNowOpen: boolean) => {
    Animated.timing(shift, { toValue: isNowOpen ? -width : 0, duration: 180, ...nativeDriver }).start();
    onChange(isNowOpen);
  };
  const pan = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dx, dy }) =>
      !isLocked && Math.abs(dx) > 8 && Math.abs(dx) > 1.5 * Math.abs(dy),
    onPanResponderTerminationRequest: () => false,
    onPanResponderMove: (_event, { dx }) => shift.setValue(Math.min(0, Math.max(-width, rest + dx))),
    onPanResponderRelease: (_event, { dx, vx }) => {
      // A mouse ends its drag with a click, which is no tap on the row.
      HandleSingleTap(() => undefined, 50);
      // Forgets the last tap: whoever has swiped since means the button that has come up.
      lastTapHere(undefined);
      // A quick flick counts as much as half the way.
      settle(rest + dx + 100 * vx < -width / 2);
    },
    onPanResponderTerminate: () => settle(isOpen),
  });

  return (
    <View style={{ overflow: 'hidden' }}>
      {/* Hidden while the row covers them: they would shine through its rounded corners. */}
      <Animated.View
        style={{
          position: 'absolute',
          top: 1,
          right: 0,
          bottom: 1,
          width,
          flexDirection: 'row',
          // While the row moves by itself, a tap is meant for the row.
          pointerEvents: isOpen ? 'auto' : 'none',
          opacity: shift.interpolate({ inputRange: [-1, 0], outputRange: [1, 0], extrapolate: 'clamp' }),
        }}
      >
        {(isLocked ? [] : actions).map(({ label, icon: Icon, colour = CommonEB4B4B, isInput, onPress }) => (
          <Touchable
            key={label}
            label={label}
            // A button in the row may have opened it, and these come up in its place.
            commits={!isInput}
            isInput={isInput}
            hitSlop={0}
            onPress={onPress}
            onFocus={() => isFocusVisible() && onChange(true)}
            style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colour }}
          >
            {Icon ? (
              <Icon size={24} color={CommonWhite} />
            ) : (
              <AppText colour={CommonWhite} fits style={{ paddingHorizontal: 4 }}>
                {label}
              </AppText>
            )}
          </Touchable>
        ))}
      </Animated.View>
      <Animated.View {...pan.panHandlers} style={[sideways, { transform: [{ translateX: shift }] }]}>
        {children}
      </Animated.View>
    </View>
  );
}
