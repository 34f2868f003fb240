import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { pause } from '@/core/helpers/pause';
import { t } from '@/core/i18n/texts';
import { navigationRef, Router, ThisRoute } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { signIn } from '@/testing/signIn';
import { changePhone, checkOwnPhone } from './api';
import ChangeNewPhone from './ChangeNewPhone';
import ChangePhone from './ChangePhone';
import { securityRoutes } from './routes';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const pages = {
  '/Home': () => null,
  '/AccountSecurity': () => null,
  '/ChangePhone': ChangePhone,
  '/ChangeNewPhone': ChangeNewPhone,
};

test('whoever has changed their number is back on the page that they came from, once', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before(checkOwnPhone.path, () => reply({ VerifyResult: true, Token: '1' }));
  service.before(changePhone.path, () => reply(true));
  Router.setUp({ registry: securityRoutes, containers: { '/Home': [] }, openLogin: () => undefined } as never);
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          {Object.entries(pages).map(([name, Page]) => (
            <Stack.Screen key={name} name={name}>
              {({ route }) => (
                <ThisRoute value={route}>
                  <Page />
                </ThisRoute>
              )}
            </Stack.Screen>
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
  const enter = (field: string, text: string) =>
    fireEvent.changeText(screen.getAllByPlaceholderText(field).at(-1)!, text);
  await act(async () => Router.push('/AccountSecurity'));
  await act(async () => Router.push('/ChangePhone'));
  enter(t('input_code_please'), '888888');
  await pause(2);
  fireEvent.press(screen.getByRole('button', { name: t('sy_nextstep') }));
  await screen.findByPlaceholderText(t('login_input_phone_please'));
  enter(t('login_input_phone_please'), '13912345678');
  enter(t('input_code_please'), '888888');
  await act(() => new Promise((resolve) => setTimeout(resolve, 1100)));
  fireEvent.press(screen.getByRole('button', { name: t('sure') }));
  await waitFor(() => expect(Router.getCurrentRouteName()).toBe('/AccountSecurity'));
  expect(navigationRef.getRootState()!.routes.map(({ name }) => name)).toEqual(['/Home', '/AccountSecurity']);
});
