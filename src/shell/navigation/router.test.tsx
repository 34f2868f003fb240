import { questions } from '@/core/navigation/questions';
import { useState, type ReactNode } from 'react';
import { Platform } from 'react-native';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { listen } from '@/core/events';
import { pause } from '@/core/helpers/pause';
import { askForLogin } from '@/core/login/logout';
import { stored } from '@/core/store';
import { containers, registry } from './registry';
import { FormPage } from '@/components/forms/FormPage';
import { Touchable } from '@/components/buttons/Touchable';
import { TextField } from '@/components/forms/TextField';
import { Toggle } from '@/components/forms/Toggle';
import { useChosenRows } from '@/components/lists/useChosenRows';
import { leaveFor, openAbove } from '@/core/navigation/leaving';
import { frontPage } from '@/core/navigation/page';
import { navigationRef, Router, ThisRoute } from '@/core/navigation/router';
import { Desk } from '@/screens/cashdesk/payment/Desk';
import { type CashDeskParams, CashDeskType } from '@/trade/payment/payable';
import { useOrderedForm } from '@/trade/orders/useOrderedForm';
import { useSelection } from '@/trade/selection/useSelection';
import { signIn } from '@/testing/signIn';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
const names = [
  '/Home',
  '/PhoneCodeLogin',
  '/PrivacyPolicyLoginView',
  '/ThirdLoginBindPhone',
  '/BindSteamViewDetail',
  '/BatchBuy',
  '/GoodsBargaining',
  '/GoodsDetail',
  '/CommonWebView',
  '/SwitchAccount',
  '/PropertyFilterModal',
  '/TipRealAuth',
  '/CashDeskView',
  '/TokenContainner',
];
const Nothing = () => null;
const Tabs = () => (
  <Stack.Navigator>
    <Stack.Screen name="/SteamAccountManager" component={Nothing} />
  </Stack.Navigator>
);
function Form({ route }: { route: { key: string; name: string } }) {
  const [price, setPrice] = useState('');
  return (
    <ThisRoute value={route}>
      <TextField value={price} onChangeText={setPrice} placeholder="price" />
    </ThisRoute>
  );
}
const openLogin = jest.fn((isAutonomously: boolean) => Router.navigate('/PhoneCodeLogin', { isAutonomously }));

const root = () => navigationRef.getRootState()!;
const stack = () => root().routes.map((route) => route.name);
const does = (action: () => void) => act(async () => action());

const open = () =>
  render(
    <NavigationContainer ref={navigationRef} onStateChange={Router.onStateChange}>
      <Stack.Navigator>
        {names.map((name) => (
          <Stack.Screen
            key={name}
            name={name}
            component={name === '/GoodsDetail' ? Form : name === '/TokenContainner' ? Tabs : Nothing}
          />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );

beforeEach(async () => {
  openLogin.mockClear();
  Router.setUp({ registry, containers, openLogin });
  Router.loginLeft();
  open();
  await act(async () => undefined);
});

test('what a login interrupted goes on when it has succeeded, once', async () => {
  await does(() => Router.push('/BatchBuy', { Id: '1' } as never));
  expect(openLogin).toHaveBeenCalledWith(false);
  expect(stack()).toEqual(['/Home', '/PhoneCodeLogin']);
  await does(() => Router.push('/ThirdLoginBindPhone', {} as never));
  stored.set('RefreshTokenKey', 'token');
  await does(() => Router.interceptNext());
  expect(stack()).toEqual(['/Home', '/BatchBuy']);
  expect(root().routes[1]!.params).toEqual({ Id: '1' });
  await does(() => Router.interceptNext());
  expect(stack()).toEqual(['/Home', '/BatchBuy']);
});

test('of two navigations that wait, the later one goes on', async () => {
  await does(() => Router.push('/GoodsBargaining', {} as never));
  await does(() => Router.push('/BatchBuy', {} as never));
  await does(() => Router.interceptNext());
  expect(stack()).toEqual(['/Home', '/BatchBuy']);
});

test('a login that is left gives up what waited for it', async () => {
  await does(() => Router.push('/BatchBuy', {} as never));
  await does(() => Router.pop());
  await does(() => Router.push('/PhoneCodeLogin', {} as never));
  await does(() => Router.interceptNext());
  expect(stack()).toEqual(['/Home']);
});

test('what an earlier login was for doesn’t open after another one', async () => {
  await does(() => Router.push('/BatchBuy', {} as never));
  await does(() => Router.loginMovesOn());
  await does(() => Router.login(false));
  await does(() => Router.interceptNext());
  expect(stack()).toEqual(['/Home']);
});

test('a login that goes on in the carrier’s page keeps what waits for it', async () => {
  await does(() => Router.push('/BatchBuy', {} as never));
  await does(() => Router.loginMovesOn());
  expect(stack()).toEqual(['/Home']);
  await does(() => Router.interceptNext());
  expect(stack()).toEqual(['/Home', '/BatchBuy']);
});

test('a login that the user asked for returns to where he was', async () => {
  await does(() => Router.push('/GoodsDetail', {} as never));
  await does(() => Router.push('/PhoneCodeLogin', {} as never));
  await does(() => Router.push('/ThirdLoginBindPhone', {} as never));
  await does(() => Router.interceptLoginNext());
  expect(stack()).toEqual(['/Home', '/GoodsDetail']);
});

test('a page that a link has opened above a login stays when that page needs one, too', async () => {
  await does(() => Router.login());
  await does(() => Router.push('/PrivacyPolicyLoginView', {} as never));
  await does(() => Router.push('/GoodsDetail', {} as never));
  await does(() => Router.push('/BatchBuy', {} as never));
  expect(stack().slice(-2)).toEqual(['/GoodsDetail', '/PhoneCodeLogin']);
  await does(() => Router.interceptNext());
  expect(stack().slice(-2)).toEqual(['/GoodsDetail', '/BatchBuy']);
  expect(Router.isLoginOpen()).toBe(false);
});

test('a page that a link has opened above a login can ask for one, too', async () => {
  await does(() => Router.login());
  await does(() => Router.push('/GoodsDetail', {} as never));
  for (const _request of ['first', 'second']) {
    askForLogin();
    await act(() => pause(400));
  }
  expect(stack()).toEqual(['/Home', '/PhoneCodeLogin', '/GoodsDetail', '/PhoneCodeLogin']);
});

test('a login that goes on by another of its screens leads back to that one', async () => {
  await does(() => Router.login());
  await does(() => Router.push('/BindSteamViewDetail', { isSteamLogin: true }));
  await does(() => Router.push('/BatchBuy', {} as never));
  expect(stack()).toEqual(['/Home', '/PhoneCodeLogin']);
  await does(() => Router.interceptNext());
  expect(stack()).toEqual(['/Home', '/BatchBuy']);
});

test('a login that expires on Steam’s page opens above it, and leads back to it', async () => {
  await does(() => Router.push('/BindSteamViewDetail', { isFromAdd: true }));
  askForLogin();
  await act(() => pause(400));
  expect(stack()).toEqual(['/Home', '/BindSteamViewDetail', '/PhoneCodeLogin']);
  await does(() => Router.push('/BindSteamViewDetail', { isSteamLogin: true }));
  await does(() => Router.interceptLoginNext());
  expect(stack()).toEqual(['/Home', '/BindSteamViewDetail']);
});

test('back to a page, past others, or in its place', async () => {
  await does(() => Router.push('/GoodsDetail', { GoodsNum: '1' } as never));
  await does(() => Router.push('/CommonWebView', {} as never));
  await does(() => Router.getStackRefreshGoTo('/GoodsDetail', { GoodsNum: '2' } as never));
  expect(stack()).toEqual(['/Home', '/GoodsDetail']);
  expect(root().routes[1]!.params).toEqual({ GoodsNum: '2' });
  await does(() => Router.getStackRefreshGoTo('/CommonWebView', {} as never));
  expect(stack()).toEqual(['/Home', '/CommonWebView']);
  await does(() => Router.backToPage('/HomeContainer'));
  expect(stack()).toEqual(['/Home']);
});

test('a double tap on “back” doesn’t turn a tab or switch on the page below, and a later one does', async () => {
  const turn = jest.fn();
  render(
    <>
      <Touchable label="back" onPress={() => Router.goBack()} />
      <Touchable label="tab" role="tab" onPress={turn} />
    </>,
  );
  await does(() => Router.push('/GoodsDetail', {} as never));
  await act(() => pause(500));
  await does(() => fireEvent.press(screen.getByLabelText('back')));
  expect(stack()).toEqual(['/Home']);
  await does(() => fireEvent.press(screen.getByLabelText('tab')));
  expect(turn).not.toHaveBeenCalled();
  await act(() => pause(500));
  await does(() => fireEvent.press(screen.getByLabelText('tab')));
  expect(turn).toHaveBeenCalledTimes(1);
});

test('a screen closes itself, and no other', async () => {
  await does(() => Router.push('/GoodsDetail', {} as never));
  const { key } = root().routes[1]!;
  await does(() => Router.push('/CommonWebView', {} as never));
  await does(() => Router.close(key));
  await does(() => Router.close(key));
  expect(stack()).toEqual(['/Home', '/CommonWebView']);
});

test('a page in a tab closes with the other tabs', async () => {
  await does(() => Router.push('/TokenContainner', {} as never));
  expect(Router.getCurrentRouteName()).toBe('/SteamAccountManager');
  await does(() => frontPage().close());
  expect(stack()).toEqual(['/Home']);
});

test('a page that is done closes, and leads on only while it is in front', async () => {
  await does(() => Router.push('/GoodsDetail', {} as never));
  const below = frontPage();
  await does(() => Router.push('/CommonWebView', {} as never));
  await does(() => below.replace('/GoodsDetail', {} as never));
  expect(stack()).toEqual(['/Home', '/CommonWebView']);
  await does(() => frontPage().replace('/GoodsDetail', {} as never));
  expect(stack()).toEqual(['/Home', '/GoodsDetail']);
});

test('Android: a page that closes below an open overlay leaves the stack with it, and counts as closed before', async () => {
  const system = jest.replaceProperty(Platform, 'OS', 'android');
  const closed = jest.fn();
  const openAll = async () => {
    for (const name of ['/GoodsDetail', '/CommonWebView', '/PropertyFilterModal'] as const)
      await does(() => Router.push(name, {} as never));
    Router.whenClosed('/CommonWebView', closed);
    await does(() => Router.clearPage('/CommonWebView'));
  };
  await openAll();
  expect(stack()).toEqual(['/Home', '/GoodsDetail', '/CommonWebView', '/PropertyFilterModal']);
  expect(closed).toHaveBeenCalledTimes(1);
  expect(Router.getLastRouteName()).toBe('/GoodsDetail');
  await does(() => Router.goBack());
  expect(stack()).toEqual(['/Home', '/GoodsDetail']);
  await does(() => Router.popToTop());
  await openAll();
  await does(() => Router.pop(2));
  expect(stack()).toEqual(['/Home']);
  system.restore();
});

test.each(['android', 'ios'] as const)('%s: a page that has closed below others opens again', async (OS) => {
  const system = jest.replaceProperty(Platform, 'OS', OS);
  for (const name of ['/PropertyFilterModal', '/CommonWebView', '/PropertyFilterModal'] as const)
    await does(() => Router.push(name, undefined as never));
  await does(() => Router.clearPage('/CommonWebView'));
  await does(() => Router.navigate('/CommonWebView', undefined as never));
  expect(Router.getCurrentRouteName()).toBe('/CommonWebView');
  system.restore();
});

test('a link to a main tab goes back to it', async () => {
  await does(() => Router.push('/GoodsDetail', {} as never));
  await does(() => Router.push('/Mine'));
  expect(stack()).toEqual(['/Home']);
});

test('a notice leads from a page to a main tab at once, and asks only where something would be lost', async () => {
  const follow = (name: '/Mine' | '/HelpCenter') => does(() => leaveFor(name, () => Router.push(name)));
  const type = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('price'), text);

  await does(() => Router.push('/GoodsDetail', {} as never));
  await follow('/Mine');
  expect([stack(), questions.get().length]).toEqual([['/Home'], 0]);

  await does(() => Router.push('/GoodsDetail', {} as never));
  type('12');
  await follow('/Mine');
  expect([stack(), questions.get().length]).toEqual([['/Home', '/GoodsDetail'], 1]);
  type('');
  await follow('/Mine');
  expect([stack(), questions.get().length]).toEqual([['/Home'], 1]);

  // Another notice asks in place of the first: agreeing leaves no question open above the next page.
  await does(() => Router.push('/PropertyFilterModal', {} as never));
  await follow('/Mine');
  expect([stack(), questions.get().length]).toEqual([['/Home', '/PropertyFilterModal'], 1]);
  await does(() => questions.get()[0]!.answer(true));
  expect([stack(), questions.get().length]).toEqual([['/Home'], 0]);
});

test('a notice that leads to a main tab asks before selected rows are lost', async () => {
  await does(() => Router.push('/GoodsDetail', {} as never));
  const route = { key: Router.getCurrentKey()!, name: '/GoodsDetail' };
  const wrapper = ({ children }: { children: ReactNode }) => <ThisRoute value={route}>{children}</ThisRoute>;
  const store = renderHook(useSelection, { wrapper }).result.current;
  const rows = renderHook(() => useChosenRows({ key: '', rows: ['1', '2'] }, String), { wrapper });
  const selections = [
    (ids: string[]) => store.set(new Map(ids.map((id) => [id, [id]]))),
    (ids: string[]) => rows.result.current.choose(ids),
  ];
  const follow = () => does(() => leaveFor('/Mine', () => Router.navigate('/Mine')));
  for (const select of selections) {
    await does(() => select(['1']));
    await follow();
    expect([stack(), questions.get().length]).toEqual([['/Home', '/GoodsDetail'], 1]);
    await does(() => questions.get()[0]!.answer(false));
    await does(() => select([]));
  }
  await follow();
  expect([stack(), questions.get().length]).toEqual([['/Home'], 0]);
});

test('a notice that leads to a main tab asks before something chosen in a form is lost', async () => {
  const follow = () => does(() => leaveFor('/Mine', () => Router.navigate('/Mine')));
  for (const isChosen of [true, false]) {
    await does(() => Router.push('/GoodsDetail', {} as never));
    const form = render(
      <ThisRoute value={{ key: Router.getCurrentKey()!, name: '/GoodsDetail' }}>
        <FormPage>
          <Toggle label="agree" isOn={false} onChange={() => undefined} />
        </FormPage>
      </ThisRoute>,
    );
    if (isChosen) fireEvent.press(form.getByRole('switch'));
    await follow();
    expect([stack().length, questions.get().length]).toEqual([isChosen ? 2 : 1, 1]);
    form.unmount();
    await does(() => Router.popToTop());
  }
});

test('a payment opens its page without what was searched for there', async () => {
  await does(() => Router.push('/GoodsDetail', {} as never));
  fireEvent.changeText(screen.getByPlaceholderText('price'), '12');
  await does(() => Router.push('/CommonWebView', {} as never));
  const desk = new Desk({ type: CashDeskType.createBounty, money: 1 } as CashDeskParams, Router.getCurrentKey()!);
  await does(() => desk.close(['/GoodsDetail', {}]));
  expect(stack()).toEqual(['/Home', '/GoodsDetail']);
  expect(screen.getByPlaceholderText('price').props.value).toBe('');
});

test('a link to what was paid shows it, whatever is searched for in the list in front', async () => {
  const link = () => does(() => openAbove(['/GoodsDetail', {}]));
  await link();
  fireEvent.changeText(screen.getByPlaceholderText('price'), '12');
  await link();
  expect(stack()).toEqual(['/Home', '/GoodsDetail']);
  expect(screen.getByPlaceholderText('price').props.value).toBe('');
});

test('a notice opens another order above the one in front, and the same one only once', async () => {
  for (const orderId of ['1', '2', '2']) await does(() => openAbove(['/GoodsDetail', { orderId }]));
  expect(root().routes.map(({ params }) => params)).toEqual([undefined, { orderId: '1' }, { orderId: '2' }]);
});

test.each(['/TipRealAuth', '/CashDeskView'] as const)(
  '%s opens again above the form that is in front',
  async (overlay) => {
    stored.set('TokenKey', 'token');
    const openTwice = () => does(() => [1, 2].forEach(() => Router.navigate(overlay, {} as never)));
    await openTwice();
    await does(() => openAbove(['/GoodsDetail', {}]));
    fireEvent.changeText(screen.getByPlaceholderText('price'), '12');
    await openTwice();
    expect(stack()).toEqual(['/Home', overlay, '/GoodsDetail', overlay]);
    stored.remove('TokenKey');
  },
);

test('an order closes the form that has led to it, and no other item’s', async () => {
  const formOf = (AssetId: string) => ({ goodsInfo: { AssetId } });
  for (const id of ['1', '2']) await does(() => Router.push('/GoodsDetail', formOf(id) as never));
  renderHook(() => useOrderedForm('1', '/GoodsDetail'));
  await act(async () => undefined);
  expect(root().routes.map(({ params }) => params)).toEqual([undefined, formOf('2')]);
});

test('going to a main tab clears what was selected in the others', async () => {
  const cleared: string[] = [];
  const ends = [
    listen('StockSelectBottomChangeNoti', () => cleared.push('stock')),
    listen('SellSelectBottomChangeNoti', () => cleared.push('sell')),
  ];
  signIn('1');
  await does(() => Router.navigate('/Mine'));
  await does(() => Router.navigate('/Sell'));
  expect(cleared).toEqual(['stock', 'sell', 'stock']);
  ends.forEach((end) => end());
});

test('rows stay selected while a login is open for another tab', async () => {
  const cleared = jest.fn();
  const unlisten = listen('StockSelectBottomChangeNoti', cleared);
  await does(() => Router.navigate('/Sell'));
  expect(stack()).toEqual(['/Home', '/PhoneCodeLogin']);
  expect(cleared).not.toHaveBeenCalled();
  await does(() => Router.interceptNext());
  expect(cleared).toHaveBeenCalledTimes(1);
  unlisten();
});

test('what the first drawing wants to open waits for the navigation', async () => {
  const opens = jest.fn();
  Router.whenReady(opens);
  expect(opens).toHaveBeenCalledTimes(1);
  screen.unmount();
  Router.whenReady(opens);
  expect(opens).toHaveBeenCalledTimes(1);
  open();
  await act(async () => undefined);
  expect(opens).toHaveBeenCalledTimes(2);
});

test('who waits for a screen’s answer learns that it is gone', async () => {
  const closed = jest.fn();
  await does(() => {
    Router.push('/GoodsDetail', {} as never);
    Router.whenClosed('/GoodsDetail', closed);
  });
  await does(() => Router.push('/CommonWebView', {} as never));
  expect(closed).not.toHaveBeenCalled();
  await does(() => Router.pop(2));
  expect(closed).toHaveBeenCalledTimes(1);
});

test('a screen is buried under two others, overlays not counted', async () => {
  const detail = { goodsInfo: {} } as never;
  await does(() => Router.push('/GoodsDetail', detail));
  await does(() => Router.push('/PropertyFilterModal', {} as never));
  expect(Router.isBuried(root().routes[0]!.key)).toBe(false);
  await does(() => Router.push('/GoodsDetail', detail));
  expect(root().routes.map(({ key }) => Router.isBuried(key))).toEqual([true, false, false, false]);
});

test('the way back to a page closes nothing that was typed since', async () => {
  signIn('1');
  const goBack = async () => {
    await does(() => Router.push('/BatchBuy', {} as never));
    await does(() => Router.navigate('/CommonWebView', {} as never));
    return stack();
  };
  await does(() => Router.push('/CommonWebView', {} as never));
  await does(() => Router.push('/GoodsDetail', {} as never));
  expect(await goBack()).toEqual(['/Home', '/CommonWebView']);
  await does(() => Router.push('/GoodsDetail', {} as never));
  fireEvent.changeText(screen.getByPlaceholderText('price'), '12');
  expect(await goBack()).toEqual(['/Home', '/CommonWebView', '/GoodsDetail', '/BatchBuy', '/CommonWebView']);
});

test('what leads to a main tab loses nothing that was typed on a page below', async () => {
  const begin = async () => {
    await does(() => Router.push('/GoodsDetail', {} as never));
    fireEvent.changeText(screen.getByPlaceholderText('price'), '12');
    await does(() => Router.push('/CommonWebView', {} as never));
    await does(() => Router.push('/PropertyFilterModal', {} as never));
  };

  await begin();
  await does(() => Router.navigate('/Mine'));
  expect([stack(), questions.get().length]).toEqual([
    ['/Home', '/GoodsDetail', '/CommonWebView', '/PropertyFilterModal'],
    1,
  ]);
  await does(() => questions.get().at(-1)!.answer(true));
  expect([stack(), questions.get().length]).toEqual([['/Home'], 0]);

  // What has been sent closes, and its result waits in the tab.
  await begin();
  await does(() => Router.pop());
  await does(() => frontPage().replace('/Mine'));
  expect([stack(), questions.get().length]).toEqual([['/Home', '/GoodsDetail'], 0]);

  fireEvent.changeText(screen.getByPlaceholderText('price'), '13');
  await does(() => frontPage().replace('/Mine'));
  expect([stack(), questions.get().length]).toEqual([['/Home'], 0]);
});
