import { useEffect } from 'react';
import { act, render } from '@testing-library/react-native';
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { noteEntry, useEntered } from '@/core/navigation/leaving';
import { navigationRef, Router, ThisRoute, useScreenKey } from '@/core/navigation/router';
import { leaveResult, leaveSecurity } from './leave';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const names = [
  '/Home',
  '/RentAndSaleListView',
  '/RealNameAuth',
  '/RealNameAuthForeign',
  '/RealNameAuthResult',
  '/AccountSecurity',
];

function Filled() {
  useEntered(true);
  return null;
}
function Chosen() {
  const screen = useScreenKey();
  useEffect(() => noteEntry(screen), [screen]);
  return null;
}
const Nothing = () => null;

const result = ['/RealNameAuth', '/RealNameAuthResult'];
test.each<[string, string[], Form: typeof Filled, left: string[]]>([
  ['an identity card', result, Filled, ['/Home', '/RentAndSaleListView']],
  [
    'a foreign document',
    ['/RealNameAuth', '/RealNameAuthForeign', '/RealNameAuthResult'],
    Filled,
    ['/Home', '/RentAndSaleListView'],
  ],
  ['an identity card, from a page where something was chosen', result, Chosen, ['/Home', '/RentAndSaleListView']],
  ['an identity card, from a page without a form', result, Nothing, ['/Home']],
  ['a payment that is looked up', ['/RealNameAuth', '/AccountSecurity'], Filled, ['/Home', '/RentAndSaleListView']],
])(
  'whoever has proved their name with %s loses nothing that they had entered or chosen',
  async (_document, pages, Form, left) => {
    Router.setUp({ registry: {}, containers: { '/Home': ['/Mine'] }, openLogin: jest.fn() } as never);
    render(
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          {names.map((name) => (
            <Stack.Screen key={name} name={name}>
              {({ route }) => (
                <ThisRoute value={route}>
                  {name === '/RealNameAuth' ? <Filled /> : name === names[1] && <Form />}
                </ThisRoute>
              )}
            </Stack.Screen>
          ))}
        </Stack.Navigator>
      </NavigationContainer>,
    );
    for (const name of ['/RentAndSaleListView', ...pages])
      await act(async () => navigationRef.dispatch(StackActions.push(name)));
    await act(async () => (pages.includes('/AccountSecurity') ? leaveSecurity() : leaveResult(undefined)));
    expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(left);
  },
);
