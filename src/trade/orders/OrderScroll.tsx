import { type ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { Refreshable } from '@/components/lists/Refreshable';
import { CommonListViewFooter } from '@/components/states/placeholders';
import { space } from '@/core/theme/design';

interface OrderScrollProps {
  refresh: () => Promise<unknown>;
  /** The last reload has failed, so the content may be outdated. */
  hasFailed: boolean;
  children: ReactNode;
}

/** The scroll view of an order's page, with pull to refresh. */
export function OrderScroll({ refresh, hasFailed, children }: OrderScrollProps) {
  return (
    <Refreshable onRefresh={refresh} style={{ flex: 1 }}>
      {(refreshing) => (
        <ScrollView
          {...refreshing}
          onScroll={({ nativeEvent }) => refreshing.onScroll?.(nativeEvent)}
          scrollEventThrottle={32}
          contentContainerStyle={{ paddingBottom: space.xl }}
        >
          {hasFailed && <CommonListViewFooter state="failed" height={40} onRetry={() => void refresh()} />}
          {children}
        </ScrollView>
      )}
    </Refreshable>
  );
}
