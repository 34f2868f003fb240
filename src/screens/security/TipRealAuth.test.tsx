import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Touchable } from '@/components/buttons/Touchable';
import { LayerHost } from '@/components/overlays/Layer';
import { AppText } from '@/components/text/AppText';
import { navigationRef, Router, ThisRoute } from '@/core/navigation/router';
import { stored } from '@/core/store';
import TipRealAuth from './TipRealAuth';

const Stack = createNativeStackNavigator();
const place = { nativeEvent: { pageX: 180, pageY: 400 } };

test('a double tap on the prompt closes it, and presses nothing on the page below', async () => {
  jest.useFakeTimers();
  stored.set('LanguageAutoKey', false);
  const remove = jest.fn();
  const Form = () => (
    <Touchable onPress={remove}>
      <AppText>remove</AppText>
    </Touchable>
  );
  render(
    <>
      <NavigationContainer
        ref={navigationRef}
        initialState={{ routes: [{ name: '/RentAndSaleListView' }, { name: '/TipRealAuth' }] }}
      >
        <Stack.Navigator>
          <Stack.Screen name="/RentAndSaleListView" component={Form} />
          <Stack.Screen name="/TipRealAuth">
            {({ route }) => (
              <ThisRoute value={route}>
                <TipRealAuth />
              </ThisRoute>
            )}
          </Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
      <LayerHost />
    </>,
  );
  await act(() => jest.advanceTimersByTimeAsync(2000));
  const tap = async (text: RegExp) => {
    fireEvent.press(screen.getByText(text, { includeHiddenElements: true }), place);
    await act(() => jest.advanceTimersByTimeAsync(150));
  };
  await tap(/为保障交易安全/);
  expect(Router.getCurrentRouteName()).toBe('/RentAndSaleListView');
  await tap(/remove/);
  expect(remove).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await tap(/remove/);
  expect(remove).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
