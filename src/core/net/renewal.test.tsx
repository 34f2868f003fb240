import { useEffect } from 'react';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render } from '@testing-library/react-native';
import { change, get, post } from '@/core/contract';
import { navigationRef } from '@/core/navigation/router';
import { callApi } from './callApi';
import { useApiQuery } from './queries';
import { queryClient } from './queryClient';
import { renewSoon } from './renewal';

const [getBelow, getAbove] = [get<void, string>('Test/Below'), get<void, string>('Test/Above')];
const set = change(post<void, boolean>('Test/Set'));
const seen: string[] = [];
const shown: Record<string, unknown> = {};
let value = 'old';
let isLost = false;

globalThis.fetch = (async (address: string) => {
  const path = address.split('/').at(-1)!;
  seen.push(path);
  if (path === 'Set') value = 'new';
  if (isLost) throw new TypeError('Network request failed');
  return new Response(
    JSON.stringify({ StatusCode: 0, StatusData: { ResultCode: 0, ResultMsg: '', ResultData: value } }),
  );
}) as never;

const screenOf = (name: string, call: typeof getBelow) =>
  function Screen() {
    const { data } = useApiQuery(call, undefined);
    useEffect(() => void (shown[name] = data), [data]);
    return null;
  };
const [Below, Above] = [screenOf('below', getBelow), screenOf('above', getAbove)];
const Stack = createNativeStackNavigator<Record<string, undefined>>();
const wait = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 400)));

test.each([
  ['succeeded', false],
  ['got no response', true],
])('after a change that %s, the screen in front loads again, and the one below on its return', async (_how, fails) => {
  [value, isLost] = ['old', false];
  const { unmount } = render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer ref={navigationRef} onStateChange={renewSoon}>
        <Stack.Navigator>
          <Stack.Screen name="below" component={Below} />
          <Stack.Screen name="above" component={Above} />
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
  await wait();
  act(() => navigationRef.navigate('above' as never));
  await wait();
  seen.length = 0;
  isLost = fails;
  await callApi(set).catch(() => undefined);
  isLost = false;
  await wait();
  expect([seen, shown]).toEqual([['Set', 'Above'], { below: 'old', above: 'new' }]);
  act(() => navigationRef.goBack());
  await wait();
  expect([seen, shown.below]).toEqual([['Set', 'Above', 'Below'], 'new']);
  unmount();
});
