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

/** What a scrolling list must be given so that it can be pulled. */
export interface Refreshing {
  refreshControl?: ScrollViewProps['refreshControl'];
  onScroll?: (event: NativeScrollEvent) => void;
}

export interface RefreshableProps {
  isRefreshing: boolean;
  onRefresh: () => Promise<unknown> | void;
  style?: StyleProp<ViewStyle>;
  children: (refreshing: Refreshing) => ReactNode;
}

/** Pull to refresh round a list or a scrolling page. */
export function Refreshable({ isRefreshing, onRefresh, style, children }: RefreshableProps) {
  const colours = useColours();
  return (
    <View style={style}>
      {children({
        refreshControl: (
          <RefreshControl
            refreshing={isRefreshing}
            onRefresh={() => void onRefresh()}
            tintColor={colours.ThemeColor}
            colors={[colours.ThemeColor]}
          />
        ),
      })}
    </View>
  );
}
