import {
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type Ref,
  type RefObject,
} from 'react';
import {
  Animated,
  Platform,
  StyleSheet,
  View,
  type LayoutRectangle,
  type ScrollView,
  type ViewStyle,
} from 'react-native';
import { useColours } from '@/core/theme/colours';
import { SidePage } from '@/core/net/reload';
import { space, useScreen } from '@/core/theme/design';
import { Framing, SidewaysScroll, type Frame, type TabPlace } from './Framed';
import { useTabSwipe } from './useTabSwipe';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

interface Tab<Name extends string> {
  name: Name;
  title: string;
  /** Something new is in it: a red dot says so, and to a screen reader these words. */
  news?: string;
  /** Renders a `PagedList`, or a `FramedScroll` with other content. Both include the header and the tab bar. */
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
  /** How far the tab in front is scrolled, header included. It runs in every frame: set an `Animated.Value`, not a state. */
  onScroll?: (offset: number) => void;
  ref?: Ref<TabbedPageHandle>;
}

const tabBarHeight = 44;

/** Invisible, but with its size: lists measure themselves. */
const away: ViewStyle = {
  opacity: 0,
  pointerEvents: 'none',
  ...(Platform.OS === 'web' && ({ visibility: 'hidden' } as object)),
};

/**
 * Tabs below a header that scrolls away, with a sticky tab bar. A tab is mounted when it is first shown, and keeps its scroll position.
 * Each tab scrolls together with the header, so that wheel, touch and pull to refresh work everywhere. Changing the tab doesn't move the header.
 */
export function TabbedPage<Name extends string>({
  header,
  tabs,
  front,
  onChange,
  onScroll,
  ref,
}: TabbedPageProps<Name>) {
  const [seen, setSeen] = useState<readonly Name[]>([front]);
  const swipe = useTabSwipe(
    tabs.map(({ name }) => name),
    front,
    onChange,
  );
  const missing = [front, swipe.next].filter((name) => name !== undefined && !seen.includes(name)) as Name[];
  if (missing.length) setSeen([...seen, ...missing]);
  const [headerHeight, setHeaderHeight] = useState(0);
  const [windowHeight, setWindowHeight] = useState(0);
  const frontRef = useRef<TabPlace>(undefined);
  const barRef = useRef(0);

  useImperativeHandle(ref, () => ({ scrollToTop: () => frontRef.current?.scrollTo?.(0, true) }));

  return (
    <View
      style={{ flex: 1, overflow: 'hidden' }}
      onLayout={({ nativeEvent }) => setWindowHeight(nativeEvent.layout.height)}
      {...swipe.handlers}
    >
      {tabs
        .filter(({ name }) => seen.includes(name))
        .map(({ name, draw }) => (
          <TabFrame
            key={name}
            isInFront={name === front}
            isNext={name === swipe.next}
            frontRef={frontRef}
            frame={{
              header,
              bar: <TabBar tabs={tabs} front={front} own={name} placeRef={barRef} onChange={onChange} />,
              headerHeight,
              windowHeight,
              setHeaderHeight,
              shift: swipe.shiftOf(name),
              onScroll: name === front ? onScroll : undefined,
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
  /** The tab that a swipe is revealing. */
  isNext: boolean;
  /** The scroll position of the visible tab. */
  frontRef: RefObject<TabPlace | undefined>;
  frame: Omit<Frame, 'placeRef'>;
  children: ReactNode;
}

function TabFrame({ isInFront, isNext, frontRef, frame, children }: TabFrameProps) {
  const placeRef = useRef<TabPlace>({ y: 0 });
  const { headerHeight, shift, onScroll } = frame;
  const scrolled = useEffectEvent(() => onScroll?.(placeRef.current.y));

  // Keeps the header where it is, unless this tab is scrolled past it.
  useLayoutEffect(() => {
    const [before, own] = [frontRef.current, placeRef.current];
    if (!(isInFront || isNext) || before === own) return;
    if (before && own.y < headerHeight) own.scrollTo?.(Math.min(before.y, headerHeight), false);
    if (!isInFront) return;
    frontRef.current = own;
    scrolled();
  }, [isInFront, isNext, headerHeight, frontRef]);

  return (
    <Framing value={{ ...frame, placeRef }}>
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          !isInFront && !isNext && away,
          shift && { transform: [{ translateX: shift }] },
        ]}
        aria-hidden={!isInFront}
        importantForAccessibility={isInFront ? 'auto' : 'no-hide-descendants'}
      >
        <SidePage isShown={isInFront}>{children}</SidePage>
      </Animated.View>
    </Framing>
  );
}

const dot: ViewStyle = {
  position: 'absolute',
  top: 9,
  right: 0,
  width: 8,
  height: 8,
  borderRadius: 4,
  backgroundColor: '#E6432D',
};

interface TabBarProps<Name extends string> extends Pick<TabbedPageProps<Name>, 'tabs' | 'front' | 'onChange'> {
  /** The tab that contains this bar. */
  own: Name;
  /** Each tab has a bar of its own. They share their scroll position. */
  placeRef: RefObject<number>;
}

function TabBar<Name extends string>({ tabs, front, onChange, own, placeRef }: TabBarProps<Name>) {
  const isInFront = own === front;
  const colours = useColours();
  const { width } = useScreen();
  const scroll = useRef<ScrollView>(null);
  // The position of this tab's label, known after the first layout.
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
        {tabs.map(({ name, title, news }) => (
          <Touchable
            key={name}
            role="tab"
            label={news && `${title}, ${news}`}
            accessibilityState={{ selected: name === front }}
            pressedOpacity={1}
            hitSlop={0}
            onLayout={name === own ? ({ nativeEvent }) => setLabel(nativeEvent.layout) : undefined}
            onPress={() => onChange(name)}
            style={{ height: tabBarHeight, paddingHorizontal: space.s, alignItems: 'center', justifyContent: 'center' }}
          >
            <AppText bold={name === front} tone={name === front ? 'main' : 'sub'}>
              {title}
            </AppText>
            {!!news && <View style={dot} />}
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
