import type { ReactNode } from 'react';
import {
  RefreshControl,
  View,
  type NativeScrollEvent,
  type ScrollViewProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useColours } from '@/core/theme/colours';
import { usePull } from './usePull';

/** Props that make a scrolling list refreshable. */
export interface Refreshing {
  refreshControl?: ScrollViewProps['refreshControl'];
  onScroll?: (event: NativeScrollEvent) => void;
}

export interface RefreshableProps {
  onRefresh: () => Promise<unknown>;
  /** The page has a refresh button of its own: a mouse gets no second one. */
  hasButton?: boolean;
  /** While something in the page is dragged: on Android, a pull would end the drag. */
  isPaused?: boolean;
  style?: StyleProp<ViewStyle>;
  children: (refreshing: Refreshing) => ReactNode;
}

/** Pull to refresh for a list or a scrolling page. */
export function Refreshable({ onRefresh, isPaused = false, style, children }: RefreshableProps) {
  const colours = useColours();
  const { isPulled, pull } = usePull(onRefresh);
  return (
    <View style={style}>
      {children({
        refreshControl: (
          <RefreshControl
            enabled={!isPaused}
            refreshing={isPulled}
            onRefresh={pull}
            tintColor={colours.ThemeColor}
            colors={[colours.ThemeColor]}
          />
        ),
      })}
    </View>
  );
}
