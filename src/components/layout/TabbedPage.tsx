import {
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type Ref,
  type RefObject,
} from 'react';
import { Platform, StyleSheet, View, type LayoutRectangle, type ScrollView, type ViewStyle } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { Framing, isKept, SidewaysScroll, type Frame, type TabPlace } from './Framed';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

export interface Tab<Name extends string> {
  name: Name;
  title: string;
  /** Its contents: a `PagedList`, or a `FramedScroll` round anything else. Header and bar stand above them by themselves. */
  draw: () => ReactNode;
}

export interface TabbedPageHandle {
  scrollToTop: () => void;
}

interface TabbedPageProps<Name extends string> {
  header: ReactNode;
  tabs: readonly Tab<Name>[];
  front: NoInfer<Name>;
  onChange: (name: Name) => void;
  ref?: Ref<TabbedPageHandle>;
}

export const tabBarHeight = 44;
/** A finger that moves so far sideways turns to the next tab. */
const SWIPE = 70;

/** Out of sight, but as large as ever: lists measure themselves. */
const away: ViewStyle = {
  opacity: 0,
  pointerEvents: 'none',
  ...(Platform.OS === 'web' && ({ visibility: 'hidden' } as object)),
};

/**
 * Tabs under a header that scrolls away; the bar with their names stays. A tab is made when it is first shown, and keeps its place from then on.
 * Each scrolls as a whole, header included, so that wheel, touch and pull to refresh work everywhere. Changing the tab moves nothing above it.
 */
export function TabbedPage<Name extends string>({ header, tabs, front, onChange, ref }: TabbedPageProps<Name>) {
  const [seen, setSeen] = useState<readonly Name[]>([front]);
  if (!seen.includes(front)) setSeen([...seen, front]);
  const [headerHeight, setHeaderHeight] = useState(0);
  const [windowHeight, setWindowHeight] = useState(0);
  const frontRef = useRef<TabPlace>(undefined);
  const barRef = useRef(0);
  const swipe = useRef<{ x: number; y: number }>(undefined);

  useImperativeHandle(ref, () => ({ scrollToTop: () => frontRef.current?.scrollTo?.(0, true) }));

  const turn = (by: number) => {
    const next = tabs[tabs.findIndex(({ name }) => name === front) + by];
    if (next) onChange(next.name);
  };

  return (
    <View
      style={{ flex: 1, overflow: 'hidden' }}
      onLayout={({ nativeEvent }) => setWindowHeight(nativeEvent.layout.height)}
      onTouchStart={(event) => {
        const [touch, ...others] = event.nativeEvent.touches;
        swipe.current = touch && !others.length && !isKept(event) ? { x: touch.pageX, y: touch.pageY } : undefined;
      }}
      onTouchEnd={({ nativeEvent }) => {
        const [start, end] = [swipe.current, nativeEvent.changedTouches[0]];
        swipe.current = undefined;
        if (!start || !end) return;
        const [across, down] = [end.pageX - start.x, end.pageY - start.y];
        if (Math.abs(across) > SWIPE && Math.abs(across) > 2.5 * Math.abs(down)) turn(across < 0 ? 1 : -1);
      }}
    >
      {tabs
        .filter(({ name }) => seen.includes(name))
        .map(({ name, draw }) => (
          <TabFrame
            key={name}
            isInFront={name === front}
            frontRef={frontRef}
            frame={{
              header,
              bar: <TabBar tabs={tabs} front={front} own={name} placeRef={barRef} onChange={onChange} />,
              headerHeight,
              windowHeight,
              setHeaderHeight,
            }}
          >
            {draw()}
          </TabFrame>
        ))}
    </View>
  );
}

interface TabFrameProps {
  isInFront: boolean;
  /** The place of the tab in front. */
  frontRef: RefObject<TabPlace | undefined>;
  frame: Omit<Frame, 'placeRef'>;
  children: ReactNode;
}

function TabFrame({ isInFront, frontRef, frame, children }: TabFrameProps) {
  const placeRef = useRef<TabPlace>({ y: 0 });
  const { headerHeight } = frame;

  // Whoever looks at the header goes on seeing it; a tab that was scrolled further is where it was.
  useLayoutEffect(() => {
    const [before, own] = [frontRef.current, placeRef.current];
    if (!isInFront || before === own) return;
    frontRef.current = own;
    if (before && own.y < headerHeight) own.scrollTo?.(Math.min(before.y, headerHeight), false);
  }, [isInFront, headerHeight, frontRef]);

  return (
    <Framing value={{ ...frame, placeRef }}>
      <View
        style={[StyleSheet.absoluteFill, !isInFront && away]}
        aria-hidden={!isInFront}
        importantForAccessibility={isInFront ? 'auto' : 'no-hide-descendants'}
      >
        {children}
      </View>
    </Framing>
  );
}

interface TabBarProps<Name extends string> extends Pick<TabbedPageProps<Name>, 'tabs' | 'front' | 'onChange'> {
  /** The tab that this bar stands in. */
  own: Name;
  /** Each tab has its bar; they are scrolled as one. */
  placeRef: RefObject<number>;
}

function TabBar<Name extends string>({ tabs, front, onChange, own, placeRef }: TabBarProps<Name>) {
  const isInFront = own === front;
  const colours = useColours();
  const { width } = useScreen();
  const scroll = useRef<ScrollView>(null);
  // Where its own tab's name stands: known a moment after the tab is made.
  const [label, setLabel] = useState<LayoutRectangle>();

  useLayoutEffect(() => {
    if (!isInFront) return;
    const left = placeRef.current;
    scroll.current?.scrollTo({ x: left, animated: false });
    if (label && (label.x < left || label.x + label.width > left + width))
      scroll.current?.scrollTo({ x: label.x - (width - label.width) / 2, animated: true });
  }, [isInFront, label, width, placeRef]);

  return (
    <View
      style={{
        height: tabBarHeight,
        backgroundColor: colours.ItemBackGroundColor,
        borderBottomWidth: 0.5,
        borderColor: colours.separatorColor,
      }}
    >
      <SidewaysScroll
        ref={scroll}
        role="tablist"
        contentContainerStyle={{ flexGrow: 1, justifyContent: 'space-around', paddingHorizontal: space.xs }}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => {
          if (isInFront) placeRef.current = nativeEvent.contentOffset.x;
        }}
      >
        {tabs.map(({ name, title }) => (
          <Touchable
            key={name}
            kind="plain"
            role="tab"
            accessibilityState={{ selected: name === front }}
            pressedOpacity={1}
            hitSlop={0}
            onLayout={name === own ? ({ nativeEvent }) => setLabel(nativeEvent.layout) : undefined}
            onPress={() => onChange(name)}
            style={{ height: tabBarHeight, paddingHorizontal: space.s, alignItems: 'center', justifyContent: 'center' }}
          >
            <AppText>{title}</AppText>
            <View
              style={{
                position: 'absolute',
                bottom: 0,
                width: 20,
                height: 3,
                borderRadius: 1.5,
                backgroundColor: name === front ? colours.ThemeColor : undefined,
              }}
            />
          </Touchable>
        ))}
      </SidewaysScroll>
    </View>
  );
}
