import { act, render } from '@testing-library/react-native';
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { UserInfo } from '@/core/api/user';
import { stored } from '@/core/store';
import { navigationRef, Router } from '@/core/navigation/router';
import { closeScreensOfLastUser } from './screenOwner';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const Nothing = () => null;

const signIn = (UserId: string | undefined) => stored.set('USERINFO', (UserId && { UserId }) as unknown as UserInfo);
const open = (name: string) => navigationRef.dispatch(StackActions.push(name));

test.each([
  ['another user', ['A', 'B'], ['/Home'], false],
  ['another user after an expired login', ['A', undefined, 'B'], ['/Home'], false],
  ['the same user after an expired login', ['A', undefined, 'A'], ['/Home', '/CashDeskView'], true],
  ['a guest', [undefined, 'A'], ['/Home', '/CashDeskView'], true],
])('the login of %s', async (_who, [first, ...others], left, goesOn) => {
  signIn(first);
  const end = closeScreensOfLastUser();
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="/Home" component={Nothing} />
        <Stack.Screen name="/CashDeskView" component={Nothing} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => open('/CashDeskView'));
  const interrupted = jest.fn();
  Router.whenSignedIn(interrupted);
  await act(async () => others.forEach(signIn));
  expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(left);
  await act(async () => Router.interceptNext());
  expect(interrupted).toHaveBeenCalledTimes(goesOn ? 1 : 0);
  end();
});
