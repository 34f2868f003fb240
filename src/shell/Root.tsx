import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { QueryClientProvider } from '@tanstack/react-query';
import { Gestures } from '@/platform/gestures';
import { Keyboard } from '@/platform/keyboard';
import { Boundary } from '@/components/Boundary';
import { answers } from '@/core/answers';
import { App } from '@/shell/App';

/** What every screen stands in. */
export function Root() {
  return (
    <Keyboard>
      <Gestures>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <QueryClientProvider client={answers}>
            <Boundary>
              <App />
            </Boundary>
          </QueryClientProvider>
        </SafeAreaProvider>
      </Gestures>
    </Keyboard>
  );
}
