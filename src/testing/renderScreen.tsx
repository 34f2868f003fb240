import type { ReactElement, ReactNode } from 'react';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { render } from '@testing-library/react-native';
import { LayerHost } from '@/components/overlays/Layer';
import { Questions } from '@/components/overlays/Questions';
import { Toasts } from '@/components/overlays/Toasts';
import * as tap from '@/core/helpers/tap';
import { navigationRef, ThisRoute } from '@/core/navigation/router';
import { FormScope } from '@/core/navigation/sending';
import { queryClient } from '@/core/net/queryClient';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();

interface Opened {
  /** The name of its route, which is its key, too. */
  name?: string;
  params?: object;
}

/** What the app has round each screen: queries, a header, dialogs and toasts. For `renderHook` as its `wrapper`. */
export function TestScreen({ name = '/Test', params, children }: Opened & { children: ReactNode }) {
  const route = { name, key: name };
  return (
    <QueryClientProvider client={queryClient}>
      <NavigationContainer ref={navigationRef} initialState={{ routes: [route] }}>
        <Stack.Navigator>
          <Stack.Screen name={name}>
            {() => (
              <ThisRoute value={{ key: name, name, params }}>
                <FormScope>
                  {children}
                  <Questions />
                </FormScope>
              </ThisRoute>
            )}
          </Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
      <Questions />
      <LayerHost />
      <Toasts />
    </QueryClientProvider>
  );
}

/**
 * Renders a screen, or a piece of one, as the app does.
 *
 *   renderScreen(<BatchBuy />, { params: { goodsInfo } });
 *
 * Tests tap faster than fingers do, so the guard against double taps is off.
 */
export function renderScreen(screen: ReactElement, opened: Opened = {}) {
  jest.spyOn(tap, 'HandleSingleTap').mockImplementation((action) => action());
  return render(screen, { wrapper: ({ children }) => <TestScreen {...opened}>{children}</TestScreen> });
}
