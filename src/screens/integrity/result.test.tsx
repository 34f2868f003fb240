import { act, render } from '@testing-library/react-native';
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { IntegrityInfo } from '@/core/api/integrity';
import { frontPage } from '@/core/navigation/page';
import type { Route } from '@/core/navigation/routes';
import { navigationRef, Router } from '@/core/navigation/router';
import { openIntegrityInfoStausPage } from '@/trade/actions/integrity';
import { leaveProgramme } from './result';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const Nothing = () => null;
const names = ['/Home', '/BoxMasterCenter', '/ApplyIntegrityPassage', '/OpenHonestyResultView'];

test.each([
  ['a push has opened the result again', ['/BoxMasterCenter', '/OpenHonestyResultView']],
  ['a push has opened it over the form', ['/BoxMasterCenter', '/ApplyIntegrityPassage']],
])('the result can be left when %s', async (_about, open) => {
  const route = { login: false } as Route;
  Router.setUp({
    registry: { '/OpenHonestyResultView': route } as never,
    containers: {} as never,
    openLogin: () => undefined,
  });
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        {names.map((name) => (
          <Stack.Screen key={name} name={name} component={Nothing} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const routes = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
  for (const name of open) await act(async () => navigationRef.dispatch(StackActions.push(name)));
  await act(async () => openIntegrityInfoStausPage(frontPage(), { IsDisable: true } as IntegrityInfo));
  expect(routes().at(-1)).toBe('/OpenHonestyResultView');
  await act(async () => leaveProgramme());
  expect(routes()).toEqual(['/Home', '/BoxMasterCenter']);
});
