import { useState, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { Refreshable, type Refreshing } from '@/components/lists/Refreshable';
import { useColours, useIsDark } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { CommonNavigationHeader } from './CommonNavigationHeader';
import { useHeader } from './useHeader';

/**
 * How far the header has turned into an ordinary one, at a scroll offset: the opacity of its ground, and whether its texts follow the
 * theme. White ones couldn't be read on more than half of a white ground.
 */
function headerAt(offset: number): { opacity: number; isSolid: boolean } {
  const opacity = offset >= 50 ? 1 : offset < 3 ? 0 : Math.round(offset / 5) / 10;
  return { opacity, isSolid: opacity >= 0.5 };
}

interface FadingPageProps {
  title: string;
  /** The top of the page: it starts below the status bar, and leaves room for the header. Without it, there is nothing to scroll. */
  top: ReactNode;
  /** Shows the background of the top until that has loaded. */
  isLoading?: boolean;
  children: ReactNode;
  onRefresh?: () => Promise<unknown>;
  /** Renders a button in the header, in the colour of the title. */
  rightButton?: (colour: string) => ReactNode;
}

/** A page with a dark top, over which the screen's header appears while it scrolls away. */
export function FadingPage({ title, top: ownTop, isLoading, children, onRefresh, rightButton }: FadingPageProps) {
  const colours = useColours();
  const isDark = useIsDark();
  const { insets } = useScreen();
  const [header, setHeader] = useState(headerAt(0));
  const top = ownTop || (isLoading && <View style={{ height: insets.top + 240, backgroundColor: '#141C2C' }} />);
  const isSolid = header.isSolid || !top;
  const titleColor = isSolid ? colours.MainTitleColor : 'rgba(255, 255, 255, 0.8)';
  useHeader({ statusBarStyle: isSolid && !isDark ? 'dark' : 'light' });
  const scrolled = (offset: number) => {
    const next = headerAt(offset);
    setHeader((now) => (now.opacity === next.opacity && now.isSolid === next.isSolid ? now : next));
  };
  const scroll = ({ onScroll, refreshControl }: Refreshing) => (
    <ScrollView
      refreshControl={refreshControl}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        onScroll?.(nativeEvent);
        scrolled(nativeEvent.contentOffset.y);
      }}
    >
      {top}
      {children}
    </ScrollView>
  );
  return (
    <View style={{ flex: 1 }}>
      {top ? (
        onRefresh ? (
          <Refreshable onRefresh={onRefresh} style={{ flex: 1 }}>
            {scroll}
          </Refreshable>
        ) : (
          scroll({})
        )
      ) : (
        <View style={{ flex: 1, paddingTop: insets.top + topBarHeight }}>{children}</View>
      )}
      <View style={{ position: 'absolute', top: 0, left: 0, right: 0 }}>
        <CommonNavigationHeader
          title={title}
          titleColor={titleColor}
          backgroundColor={`rgba(${isDark ? '0, 0, 0' : '255, 255, 255'}, ${header.opacity})`}
          rightButton={rightButton?.(titleColor)}
        />
      </View>
    </View>
  );
}
