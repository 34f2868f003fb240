import { useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { mouseDrag } from '@/platform/mouse';
import { SidePage } from '@/core/net/reload';
import { useScreen } from '@/core/theme/design';

interface PagerProps {
  /** The visible page. */
  index: number;
  /** The user has swiped to another one. */
  onChange: (index: number) => void;
  /** Each is mounted when it is first seen. */
  pages: readonly (() => ReactNode)[];
  /** The user has tried to swipe past the last page. */
  onSwipePastEnd?: () => void;
  /** How many pages stay mounted on each side of the visible one; by default all. */
  keeps?: number;
  /** `false` on pages whose rows slide aside, which need the swipes. */
  canSwipe?: boolean;
  /** Lets a mouse drag the pages, where no tab or button leads to them. Their texts can't be selected then. */
  canDrag?: boolean;
  /** By default that of the screen. */
  width?: number;
}

/** A finger that moves this far has swiped, also where nothing scrolls. */
const SWIPE = 40;

/** The longest duration of a scroll to another `index`. */
const LONGEST = 700;

/** Pages as wide as the screen, side by side. They follow swipes and the `index`. */
export function Pager({
  index,
  onChange,
  pages,
  onSwipePastEnd,
  keeps = Infinity,
  canSwipe = true,
  canDrag = false,
  width: own,
}: PagerProps) {
  const screen = useScreen();
  const width = own ?? screen.width;
  const view = useRef<ScrollView>(null);
  // While it scrolls to another `index`, the pages in between aren't reported.
  const place = useRef({ at: index, width: 0, movingUntil: 0 });
  const touch = useRef({ x: 0, isOnLast: false });
  const [seen, setSeen] = useState<readonly number[]>([index]);
  if (!seen.includes(index)) setSeen([...seen, index]);

  useLayoutEffect(() => {
    const before = place.current;
    const isInPlace = before.width === width;
    if (isInPlace && before.at === index) return;
    place.current = { at: index, width, movingUntil: isInPlace ? Date.now() + LONGEST : 0 };
    view.current?.scrollTo({ x: index * width, animated: isInPlace });
  }, [index, width]);

  // Also runs when a browser hides the screen. Back in front, it jumps to its page: a scroll that begins in that moment may be lost.
  useLayoutEffect(() => () => void (place.current.width = 0), []);

  const moved = (offset: number) => {
    const now = place.current;
    if (Math.abs(offset - now.at * width) < 1) now.movingUntil = 0;
    // The pages in between only pass by: mounting them would cost requests, and frames of the scroll.
    if (Date.now() < now.movingUntil) return;
    const inView = [Math.floor(offset / width + 0.01), Math.ceil(offset / width - 0.01)].filter(
      (page) => page >= 0 && page < pages.length && !seen.includes(page),
    );
    if (inView.length) setSeen([...seen, ...inView]);
    const nearest = Math.min(Math.max(Math.round(offset / width), 0), pages.length - 1);
    if (nearest === now.at) return;
    now.at = nearest;
    onChange(nearest);
  };

  return (
    <ScrollView
      ref={view}
      horizontal
      {...(canDrag && mouseDrag)}
      // Android would give the finger to a pager around this one.
      nestedScrollEnabled
      pagingEnabled
      bounces={false}
      scrollEnabled={canSwipe && pages.length > 1}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentOffset={{ x: index * width, y: 0 }}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => moved(nativeEvent.contentOffset.x)}
      onTouchStart={({ nativeEvent }) => {
        place.current.movingUntil = 0;
        touch.current = { x: nativeEvent.touches[0]?.pageX ?? 0, isOnLast: index === pages.length - 1 };
      }}
      // Browsers report the end of the touch, phones that of the drag.
      onTouchEnd={({ nativeEvent }) => {
        const [end] = nativeEvent.changedTouches;
        if (end && touch.current.isOnLast && touch.current.x - end.pageX > SWIPE) onSwipePastEnd?.();
      }}
      onScrollEndDrag={({ nativeEvent }) => {
        if (touch.current.isOnLast && nativeEvent.contentOffset.x >= index * width) onSwipePastEnd?.();
      }}
      style={{ flex: 1 }}
      contentContainerStyle={{ height: '100%' }}
    >
      {pages.map((draw, page) => (
        <View
          key={page}
          style={{ width, height: '100%' }}
          aria-hidden={page !== index}
          // Browsers only: the Tab key would scroll to the page.
          {...{ inert: page !== index }}
          importantForAccessibility={page === index ? 'auto' : 'no-hide-descendants'}
        >
          {seen.includes(page) && Math.abs(page - index) <= keeps && (
            <SidePage isShown={page === index}>{draw()}</SidePage>
          )}
        </View>
      ))}
    </ScrollView>
  );
}
