import { createContext, use, useRef, type ReactNode, type RefObject } from 'react';
import {
  Platform,
  ScrollView,
  TextInput,
  View,
  type LayoutChangeEvent,
  type ScrollViewProps,
  type ViewProps,
} from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardProvider,
  KeyboardStickyView,
} from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AboveKeyboardProps, AvoidKeyboardProps, FieldScrollProps } from './types';

/** Lets screens move with the keyboard. */
export const Keyboard = ({ children }: { children: ReactNode }) => (
  <KeyboardProvider statusBarTranslucent preserveEdgeToEdge>
    {children}
  </KeyboardProvider>
);

/** Whether a component is inside an `AvoidKeyboard`, which the keyboard never covers. */
const IsAvoided = createContext(false);

/**
 * A container with the height of the window, which shrinks by the height of the keyboard. Its background doesn't move.
 * Its lower end has a margin for the home bar, which the keyboard may cover.
 */
export function AvoidKeyboard({ offset = 0, children, ...others }: AvoidKeyboardProps) {
  const { bottom } = useSafeAreaInsets();
  // Android's native headers have a different height, so the offset is measured there.
  const isMeasured = Platform.OS === 'android';
  return (
    <KeyboardAvoidingView
      behavior="padding"
      automaticOffset={isMeasured}
      keyboardVerticalOffset={(isMeasured ? 0 : offset) - bottom}
      {...others}
    >
      <IsAvoided value>{children}</IsAvoided>
    </KeyboardAvoidingView>
  );
}

/**
 * The container of a web page that fills the screen. Android's web views before version 139 don't move their fields
 * above the keyboard.
 */
export const WebPageSpace = (props: ViewProps) =>
  Platform.OS === 'android' ? (
    <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
  ) : (
    <View {...props} />
  );

/** Scrolls the focused field into view. */
export const FieldScroll = ({ space, ...others }: FieldScrollProps) =>
  use(IsAvoided) ? <ShrinkingScroll {...others} /> : <KeyboardAwareScrollView bottomOffset={space} {...others} />;

/** Inside an `AvoidKeyboard` the scroll view itself shrinks, which can hide the focused field on iOS. */
function ShrinkingScroll({ onLayout, onScroll, ...others }: ScrollViewProps) {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const offset = useRef(0);
  const showField = (event: LayoutChangeEvent) => {
    onLayout?.(event);
    const visible = event.nativeEvent.layout.height;
    TextInput.State.currentlyFocusedInput()?.measureLayout(
      content.current!,
      (_left, top, _width, height) => {
        const bottom = top + height;
        if (bottom > offset.current + visible) scroll.current?.scrollTo({ y: bottom - visible, animated: false });
      },
      () => undefined, // the focused field is somewhere else
    );
  };
  return (
    <ScrollView
      {...others}
      ref={scroll}
      innerViewRef={content as RefObject<View>}
      onLayout={showField}
      scrollEventThrottle={16}
      onScroll={(event) => {
        offset.current = event.nativeEvent.contentOffset.y;
        onScroll?.(event);
      }}
    />
  );
}

/** Moves its children with the keyboard. `inset` is how much of their lower end the keyboard may cover. */
export const AboveKeyboard = ({ inset = 0, children }: AboveKeyboardProps) => (
  <KeyboardStickyView offset={{ opened: inset }}>{children}</KeyboardStickyView>
);
