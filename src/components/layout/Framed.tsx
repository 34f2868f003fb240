import {
  createContext,
  use,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  type ReactNode,
  type Ref,
  type RefObject,
} from 'react';
import { Animated, ScrollView, type GestureResponderEvent, type ScrollViewProps, type ViewStyle } from 'react-native';
import { useRowsMoved } from '@/platform/list';
import { sidewaysRow } from '@/platform/mouse';

/** The scroll position of a tab, and the function that scrolls it. */
export interface TabPlace {
  y: number;
  scrollTo?: (y: number, animated: boolean) => void;
}

/** What each tab renders above its content: a header that scrolls away, and a sticky bar. */
export interface Frame {
  header: ReactNode;
  bar: ReactNode;
  /** The heights of the header and of the scroll view. */
  headerHeight: number;
  windowHeight: number;
  setHeaderHeight: (height: number) => void;
  /** How far a swipe has moved the tab. Header and bar stay in place. */
  shift?: Animated.Value | Animated.AnimatedInterpolation<number>;
  onScroll?: (offset: number) => void;
  placeRef: RefObject<TabPlace>;
}

export const Framing = createContext<Frame | undefined>(undefined);

/** Without it, a browser would take sideways swipes for "back". */
const upAndDown = { touchAction: 'pan-y' } as ViewStyle;

/** The scroll view of a tab. It is always long enough to scroll the header away. */
export function FramedScroll({
  ref,
  children,
  style,
  contentContainerStyle,
  onScroll,
  ...others
}: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const {
    header,
    bar,
    headerHeight,
    windowHeight,
    setHeaderHeight,
    shift,
    onScroll: onFrameScroll,
    placeRef,
  } = use(Framing)!;
  const own = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => own.current!);
  useLayoutEffect(() => {
    placeRef.current.scrollTo = (y, animated) => own.current?.scrollTo({ y, animated });
  }, [placeRef]);
  useRowsMoved(headerHeight);
  const still = shift && { transform: [{ translateX: Animated.multiply(shift, -1) }] };
  return (
    <ScrollView
      scrollEventThrottle={32}
      {...others}
      ref={own}
      stickyHeaderIndices={[1]}
      style={[upAndDown, style]}
      contentContainerStyle={[contentContainerStyle, { minHeight: windowHeight + headerHeight }]}
      onScroll={(event) => {
        placeRef.current.y = event.nativeEvent.contentOffset.y;
        onFrameScroll?.(event.nativeEvent.contentOffset.y);
        onScroll?.(event);
      }}
    >
      <Animated.View style={still} onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>
        {header}
      </Animated.View>
      <Animated.View style={still}>{bar}</Animated.View>
      {children}
    </ScrollView>
  );
}

const sideways = new WeakSet<object>();

/** `onTouchStart` for content that scrolls sideways: swipes there don't change the tab. */
export const keepSwipe = ({ nativeEvent }: GestureResponderEvent): void => void sideways.add(nativeEvent);
export const isKept = ({ nativeEvent }: GestureResponderEvent): boolean => sideways.has(nativeEvent);

/** A row that scrolls sideways. */
export const SidewaysScroll = (props: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} {...sidewaysRow} {...props} onTouchStart={keepSwipe} />
);
