import { act, render } from '@testing-library/react-native';
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { navigationRef } from '@/core/navigation/router';
import { leave } from './RealNameAuthResult';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const Nothing = () => null;
const names = ['/Home', '/RentAndSaleListView', '/RealNameAuth', '/RealNameAuthForeign', '/RealNameAuthResult'];

test.each([
  ['an identity card', ['/RealNameAuth']],
  ['a foreign document', ['/RealNameAuth', '/RealNameAuthForeign']],
])('whoever has proved their name with %s gets back to the form that asked for it', async (_document, pages) => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        {names.map((name) => (
          <Stack.Screen key={name} name={name} component={Nothing} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  for (const name of ['/RentAndSaleListView', ...pages, '/RealNameAuthResult'])
    await act(async () => navigationRef.dispatch(StackActions.push(name)));
  await act(async () => leave(undefined));
  expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(['/Home', '/RentAndSaleListView']);
});
