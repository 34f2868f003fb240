import { act, render } from '@testing-library/react-native';
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { clearCookies } from '@/platform/cookies';
import { storage } from '@/platform/storage';
import type { UserInfo } from '@/core/api/user';
import { stored } from '@/core/store';
import { navigationRef, Router } from '@/core/navigation/router';
import { followSession } from './followSession';
import { session } from './session';

jest.mock('@/platform/cookies', () => ({ clearCookies: jest.fn() }));
jest.mock('@/platform/storage', () => {
  const { storage: phone } = jest.requireActual<typeof import('@/platform/storage')>('@/platform/storage');
  return { storage: { ...phone, onOutsideChange: jest.fn() } };
});
const [[tellOfChange]] = jest.mocked(storage.onOutsideChange).mock.calls as [
  Parameters<typeof storage.onOutsideChange>,
];

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const Nothing = () => null;

const signIn = (UserId: string) => () => stored.change({ TokenKey: UserId, USERINFO: { UserId } as UserInfo });
const [a, b] = [signIn('A'), signIn('B')];
const expire = () => stored.remove('TokenKey');
const signOut = () => stored.remove('TokenKey', 'USERINFO');
/** A start without a login removes the last user's record. */
const startElsewhere = () => {
  storage.write({ USERINFO: undefined });
  tellOfChange(['USERINFO']);
};

test.each([
  ['another user takes over', [a, b], 'B', false],
  ['the user signs out', [a, signOut], undefined, false],
  ['the login expires', [a, expire], 'A', true],
  ['the app starts in another tab after that', [a, expire, startElsewhere], 'A', true],
  ['the user signs out after that', [a, expire, signOut], undefined, false],
  ['the same user is back', [a, expire, a], 'A', true],
  ['another user logs in instead', [a, expire, b], 'B', false],
  ['a guest logs in', [signOut, a], 'A', true],
])('when %s, screens and what waits for a login stay with their user', async (_when, events, owner, stay) => {
  [a, signOut, events[0]!].forEach((happens) => happens());
  const end = followSession();
  jest.mocked(clearCookies).mockClear();
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="/Home" component={Nothing} />
        <Stack.Screen name="/CashDeskView" component={Nothing} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => navigationRef.dispatch(StackActions.push('/CashDeskView')));
  stored.set('STEAMGROUP', ['their account']);
  await act(async () => events.slice(1, -1).forEach((happens) => happens()));
  const isWaiting = !session.isSignedIn;
  const interrupted = jest.fn();
  Router.whenSignedIn(interrupted);
  await act(async () => events.at(-1)!());
  expect(session.owner).toBe(owner);
  expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(
    stay ? ['/Home', '/CashDeskView'] : ['/Home'],
  );
  expect(stored.has('STEAMGROUP')).toBe(stay);
  // Steam's pages would show the next user the last one's account.
  expect(clearCookies).toHaveBeenCalledTimes(stay ? 0 : 1);
  await act(async () => Router.interceptNext());
  expect(interrupted).toHaveBeenCalledTimes(isWaiting && !stay ? 0 : 1);
  end();
});
