import { Dimensions } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { QueryClientProvider } from '@tanstack/react-query';
import { Gestures } from '@/platform/gestures';
import { Keyboard } from '@/platform/keyboard';
import { Boundary } from '@/components/states/Boundary';
import { queryClient } from '@/core/net/queryClient';
import { App } from '@/shell/App';

/** A browser reports its insets after the first render, if it has any. */
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

/** The providers around all screens. */
export function Root() {
  return (
    <Keyboard>
      <Gestures>
        <SafeAreaProvider initialMetrics={metrics}>
          <QueryClientProvider client={queryClient}>
            <Boundary>
              <App />
            </Boundary>
          </QueryClientProvider>
        </SafeAreaProvider>
      </Gestures>
    </Keyboard>
  );
}
