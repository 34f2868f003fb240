import { useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { Framing, type TabPlace } from './Framed';

interface StickyPageProps {
  header: ReactNode;
  bar: ReactNode;
  /** A `PagedList`, or a `FramedScroll` with other content. Both include the header and the bar. */
  children: ReactNode;
}

/** Content below a header that scrolls away, and a bar that stays at the top. With several tabs it is a `TabbedPage`. */
export function StickyPage({ header, bar, children }: StickyPageProps) {
  const placeRef = useRef<TabPlace>({ y: 0 });
  const [headerHeight, setHeaderHeight] = useState(0);
  const [height, setHeight] = useState(0);
  // Short content fills the window, and doesn't scroll.
  const windowHeight = Math.max(0, height - headerHeight);
  return (
    <View style={{ flex: 1, overflow: 'hidden' }} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <Framing value={{ header, bar, headerHeight, windowHeight, setHeaderHeight, placeRef }}>{children}</Framing>
    </View>
  );
}
