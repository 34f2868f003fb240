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
import { ScrollView, View, type GestureResponderEvent, type ScrollViewProps, type ViewStyle } from 'react-native';
import { useRowsMoved } from '@/platform/list';

/** Where a tab is scrolled to, and how to scroll it. */
export interface TabPlace {
  y: number;
  scrollTo?: (y: number, animated: boolean) => void;
}

/** What stands above the contents of a tab and scrolls with them: a header that goes, and a bar that stays. */
export interface Frame {
  header: ReactNode;
  bar: ReactNode;
  /** How high the header is, and the window that all scrolls in. */
  headerHeight: number;
  windowHeight: number;
  setHeaderHeight: (height: number) => void;
  placeRef: RefObject<TabPlace>;
}

export const Framing = createContext<Frame | undefined>(undefined);

/** A browser leaves swipes to the side to us; else they lead back in its history. */
const upAndDown = { touchAction: 'pan-y' } as ViewStyle;

/** A scrolling page below the header and the bar of its tab. However short it is, the header can be scrolled away. */
export function FramedScroll({
  ref,
  children,
  style,
  contentContainerStyle,
  onScroll,
  ...others
}: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const { header, bar, headerHeight, windowHeight, setHeaderHeight, placeRef } = use(Framing)!;
  const own = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => own.current!);
  useLayoutEffect(() => {
    placeRef.current.scrollTo = (y, animated) => own.current?.scrollTo({ y, animated });
  }, [placeRef]);
  useRowsMoved(headerHeight);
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
        onScroll?.(event);
      }}
    >
      <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>{header}</View>
      {bar}
      {children}
    </ScrollView>
  );
}

const sideways = new WeakSet<object>();

/** `onTouchStart` of what is swiped sideways itself: there a swipe doesn't turn to the next tab. */
export const keepSwipe = ({ nativeEvent }: GestureResponderEvent): void => void sideways.add(nativeEvent);
export const isKept = ({ nativeEvent }: GestureResponderEvent): boolean => sideways.has(nativeEvent);

/** A row that scrolls sideways. */
export const SidewaysScroll = (props: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} {...props} onTouchStart={keepSwipe} />
);
