import { useRef, type ReactNode } from 'react';
import type { ScrollView } from 'react-native';
import { CountBadge } from '@/components/buttons/ClickImageView';
import { Touchable } from '@/components/buttons/Touchable';
import { SidewaysScroll } from '@/components/layout/Framed';
import { AppText } from '@/components/text/AppText';
import { useScreen } from '@/core/theme/design';

export interface PageTab {
  title: string;
  /** A number at the corner. */
  count?: number;
  /** Stands behind the title. */
  more?: ReactNode;
  /** What a screen reader says besides the title. */
  note?: string;
}

interface PageTabsProps {
  tabs: readonly PageTab[];
  index: number;
  /** Also called for the tab in front. */
  onPress: (index: number) => void;
  height: number;
  /** The tabs of a whole screen are larger than those inside a page. */
  isMain?: boolean;
}

const MARGIN = 15;

/** The titles of pages that lie side by side. */
export function PageTabs({ tabs, index, onPress, height, isMain = false }: PageTabsProps) {
  const { isNarrow } = useScreen();
  const [chosen, others] = isMain ? (isNarrow ? [15, 12] : [18, 14]) : [15, 13];
  const gap = isNarrow ? 12 : 18;
  // The strip may be wider than its place: the tab in front moves into view, also when another one grows by its count.
  const strip = useRef<ScrollView>(null);
  const view = useRef({ at: 0, width: 0 });
  const widths = useRef<number[]>([]);
  const reveal = () => {
    const { at, width: seen } = view.current;
    const width = widths.current[index];
    if (!seen || !width) return;
    const start = widths.current.slice(0, index).reduce((sum, each) => sum + each + gap, 0);
    const end = start + width + 2 * MARGIN;
    if (start < at) strip.current?.scrollTo({ x: start });
    else if (end > at + seen) strip.current?.scrollTo({ x: end - seen });
  };
  return (
    <SidewaysScroll
      ref={strip}
      onLayout={({ nativeEvent }) => {
        view.current.width = nativeEvent.layout.width;
        reveal();
      }}
      onScroll={({ nativeEvent }) => void (view.current.at = nativeEvent.contentOffset.x)}
      scrollEventThrottle={32}
      role="tablist"
      style={{ flexGrow: isMain ? 1 : 0, flexShrink: isMain ? 1 : 0 }}
      contentContainerStyle={{ paddingHorizontal: MARGIN, gap }}
    >
      {tabs.map(({ title, count = 0, more, note }, page) => {
        const isChosen = page === index;
        return (
          <Touchable
            key={title}
            role="tab"
            label={[title, count || undefined, note].filter(Boolean).join(', ')}
            accessibilityState={{ selected: isChosen }}
            hitSlop={0}
            onPress={() => onPress(page)}
            onLayout={({ nativeEvent }) => {
              widths.current[page] = nativeEvent.layout.width;
              reveal();
            }}
            style={{ height, flexDirection: 'row', alignItems: 'center' }}
          >
            <AppText size={isChosen ? chosen : others} bold={isChosen} tone={isChosen ? 'main' : 'sub'}>
              {title}
            </AppText>
            {more}
            <CountBadge
              count={count}
              style={{ alignSelf: 'flex-start', marginTop: height / 2 - 18, marginLeft: 1, marginRight: -6 }}
            />
          </Touchable>
        );
      })}
    </SidewaysScroll>
  );
}
