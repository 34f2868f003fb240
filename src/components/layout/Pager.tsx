import { useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useScreen } from '@/core/theme/design';

interface PagerProps {
  /** The page in front. */
  index: number;
  /** The user has swiped to another one. */
  onChange: (index: number) => void;
  /** Each is made when it is first seen, and keeps its place from then on. */
  pages: readonly (() => ReactNode)[];
  /** How many on each side of the one in front stay alive; all when left out. */
  keeps?: number;
}

/** No movement to a page that was asked for takes longer. */
const LONGEST = 700;

/** Pages as wide as the screen, side by side: swiped, or moved by whoever holds the index, such as a bar with tabs. */
export function Pager({ index, onChange, pages, keeps = Infinity }: PagerProps) {
  const { width } = useScreen();
  const view = useRef<ScrollView>(null);
  // On the way to a page that was asked for, those that pass by aren't swiped to.
  const place = useRef({ at: index, width: 0, movingUntil: 0 });
  const [seen, setSeen] = useState<readonly number[]>([index]);
  if (!seen.includes(index)) setSeen([...seen, index]);

  useLayoutEffect(() => {
    const before = place.current;
    const isInPlace = before.width === width;
    if (isInPlace && before.at === index) return;
    place.current = { at: index, width, movingUntil: isInPlace ? Date.now() + LONGEST : 0 };
    view.current?.scrollTo({ x: index * width, animated: isInPlace });
  }, [index, width]);

  const moved = (offset: number) => {
    const inView = [Math.floor(offset / width + 0.01), Math.ceil(offset / width - 0.01)].filter(
      (page) => page >= 0 && page < pages.length && !seen.includes(page),
    );
    if (inView.length) setSeen([...seen, ...inView]);
    const now = place.current;
    if (Math.abs(offset - now.at * width) < 1) now.movingUntil = 0;
    const nearest = Math.min(Math.max(Math.round(offset / width), 0), pages.length - 1);
    if (nearest === now.at || Date.now() < now.movingUntil) return;
    now.at = nearest;
    onChange(nearest);
  };

  return (
    <ScrollView
      ref={view}
      horizontal
      pagingEnabled
      bounces={false}
      scrollEnabled={pages.length > 1}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentOffset={{ x: index * width, y: 0 }}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => moved(nativeEvent.contentOffset.x)}
      onTouchStart={() => void (place.current.movingUntil = 0)}
      style={{ flex: 1 }}
      contentContainerStyle={{ height: '100%' }}
    >
      {pages.map((draw, page) => (
        <View
          key={page}
          style={{ width, height: '100%' }}
          aria-hidden={page !== index}
          importantForAccessibility={page === index ? 'auto' : 'no-hide-descendants'}
        >
          {seen.includes(page) && Math.abs(page - index) <= keeps && draw()}
        </View>
      ))}
    </ScrollView>
  );
}
