import { act, render } from '@testing-library/react-native';
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { navigationRef, Router } from '@/core/navigation/router';
import { leaveResult, leaveSecurity } from './leave';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const names = ['/Home', '/SKUNew', '/RealNameAuth', '/RealNameAuthForeign', '/RealNameAuthResult', '/AccountSecurity'];

test.each([
  ['an identity card', ['/RealNameAuth', '/RealNameAuthResult'], leaveResult],
  ['a foreign document', ['/RealNameAuth', '/RealNameAuthForeign', '/RealNameAuthResult'], leaveResult],
  ['a payment that is looked up', ['/RealNameAuth', '/AccountSecurity'], leaveSecurity],
  ['a certificate that was there before', ['/RealNameAuthResult'], leaveResult],
])('whoever has proved their name with %s is back on the page that asked for it', async (_document, pages, leave) => {
  Router.setUp({ registry: {}, containers: { '/Home': ['/Mine'] }, openLogin: jest.fn() } as never);
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        {names.map((name) => (
          <Stack.Screen key={name} name={name}>
            {() => null}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  for (const name of ['/SKUNew', ...pages]) await act(async () => navigationRef.dispatch(StackActions.push(name)));
  await act(async () => leave());
  expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(['/Home', '/SKUNew']);
});
