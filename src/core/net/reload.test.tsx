import { useEffect, useState, type ReactNode } from 'react';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render, renderHook } from '@testing-library/react-native';
import { onTabMessage, tellTabs } from '@/platform/page';
import { change, read, type Call } from '@/core/contract';
import { useEntered } from '@/core/navigation/leaving';
import { navigationRef, ThisRoute } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { TestScreen } from '@/testing/renderScreen';
import { callApi, Failure } from './callApi';
import { connection } from './connection';
import { useAction, useQuickAction } from './actions';
import { tryAgain, useApiQuery, type QueryOptions } from './queries';
import { queryClient } from './queryClient';
import { reload, reloadFront, SidePage } from './reload';

jest.mock('@/platform/page', () => ({
  ...jest.requireActual('@/platform/page'),
  tellTabs: jest.fn(),
  onTabMessage: jest.fn(),
}));

const getOnFocus = read<void, string>('GET Test/OnFocus', { reload: 'onFocus' });
const getTerms = read<void, string>('GET Test/Terms', { reload: 'never' });
const getOnce = change<void, string>('GET Test/Once', { affects: [] });
const [getBelow, getAbove, getBeside] = ['Below', 'Above', 'Beside'].map((path) =>
  read<void, string>(`GET Test/${path}`),
) as [Call<void, string>, Call<void, string>, Call<void, string>];
const set = change<void, unknown>('POST Test/Set');
const setBeside = change<void, unknown>('POST Test/Set', { affects: [getBeside] });
const create = change<void, { Id: string } | null>('POST Test/Create', { failsIf: 'empty' });

const seen: string[] = [];
const shown: Record<string, unknown> = {};
const server = {
  value: 'old' as unknown,
  code: 0,
  isLost: false,
  text: '',
  delays: {} as Record<string, Promise<void>>,
};

globalThis.fetch = (async (address: string) => {
  const path = address.split('/').at(-1)!;
  const { value, code, text } = server;
  seen.push(path);
  if (path === 'Set') server.value = 'new';
  if (server.isLost) throw new TypeError('Network request failed');
  await server.delays[path];
  return new Response(
    JSON.stringify({ StatusCode: 0, StatusData: { ResultCode: code, ResultMsg: text, ResultData: value } }),
  );
}) as never;

interface ShowsProps extends Pick<QueryOptions<string>, 'quiet' | 'fresh' | 'after'> {
  call: Call<void, string>;
}

function Shows({ call, ...options }: ShowsProps) {
  const { data } = useApiQuery(call, undefined, options);
  useEffect(() => void (shown[call.path.slice(5)] = data), [call, data]);
  return null;
}

const Stack = createNativeStackNavigator<Record<string, undefined>>();
const openScreens = (below: ReactNode, above: ReactNode = null) =>
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer ref={navigationRef} onStateChange={reloadFront}>
        <Stack.Navigator screenLayout={({ route, children }) => <ThisRoute value={route}>{children}</ThisRoute>}>
          <Stack.Screen name="below">{() => below}</Stack.Screen>
          <Stack.Screen name="above">{() => above}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
const wait = (time = 400) => act(() => jest.advanceTimersByTimeAsync(time));

let now = Date.now();
beforeEach(() => {
  jest.useFakeTimers({ now: (now += 600_000) });
  Object.assign(server, { value: 'old', code: 0, isLost: false, text: '', delays: {} });
  connection.found(false);
  seen.length = 0;
});
afterEach(() => jest.useRealTimers());

test.each([
  ['succeeded', false],
  ['got no response', true],
])('after a change that %s, the screen in front loads again, and the one below on its return', async (_how, fails) => {
  openScreens(<Shows call={getBelow} />, <Shows call={getAbove} />);
  await wait();
  act(() => navigationRef.navigate('above' as never));
  await wait();
  seen.length = 0;
  server.isLost = fails;
  await callApi(set).catch(() => undefined);
  server.isLost = false;
  await wait();
  expect([seen, shown]).toMatchObject([['Set', 'Above'], { Below: 'old', Above: 'new' }]);
  act(() => navigationRef.goBack());
  await wait(100);
  expect([seen, shown.Below]).toEqual([['Set', 'Above', 'Below'], 'new']);
});

test('a page loads again when its user has only gone back and tapped once more', async () => {
  openScreens(null, <Shows call={getAbove} />);
  const open = () => act(() => navigationRef.navigate('above' as never));
  open();
  await wait();
  server.value = 'new';
  act(() => navigationRef.goBack());
  await wait(500);
  open();
  await wait();
  expect([seen, shown.Above]).toEqual([['Above', 'Above'], 'new']);
});

test('a list loads again once its user is back from something that doesn’t exist any more', async () => {
  openScreens(<Shows call={getBelow} />, <Shows call={getAbove} />);
  await wait();
  server.code = 3002;
  act(() => navigationRef.navigate('above' as never));
  await wait(5000);
  Object.assign(server, { value: 'new', code: 0 });
  act(() => navigationRef.goBack());
  await wait();
  expect(shown.Below).toBe('new');
});

test('what didn’t exist yet is there once a change has made it', async () => {
  server.code = 3002;
  openScreens(<Shows call={getBelow} />);
  await wait();
  server.code = 0;
  await callApi(set);
  await wait();
  expect(seen).toEqual(['Below', 'Set', 'Below']);
});

test('what is on the screen loads again also after somebody has set the phone’s clock back', async () => {
  openScreens(<Shows call={getBelow} />);
  await wait();
  await callApi(set);
  await wait();
  jest.setSystemTime(Date.now() - 3 * 3_600_000);
  seen.length = 0;
  await callApi(set);
  await wait();
  expect(seen).toEqual(['Set', 'Below']);
});

test.each([
  ['another language', { LanguageAutoKey: true }, { LanguageAutoKey: false }],
  ['a login', { USERINFO: { UserId: '1' } as never }, { LanguageAutoKey: true }],
])('%s keeps what is on the screen until its own is there, and if that fails', async (_what, first, second) => {
  stored.change({ LanguageAutoKey: false, USERINFO: undefined });
  openScreens(<Shows call={getBelow} />);
  await wait();
  Object.assign(server, { value: 'new', delays: { Below: new Promise((resolve) => setTimeout(resolve, 1000)) } });
  act(() => stored.change(first));
  await wait();
  expect(shown.Below).toBe('old');
  await wait(1000);
  expect(shown.Below).toBe('new');
  Object.assign(server, { value: 'newer', code: 500, delays: {} });
  act(() => stored.change(second));
  await wait();
  expect(shown.Below).toBe('new');
});

test('what a change doesn’t concern isn’t asked for again, unless it is named', async () => {
  openScreens(
    <>
      <Shows call={getOnce} />
      <Shows call={getBelow} />
    </>,
  );
  await wait();
  seen.length = 0;
  await callApi(set);
  await wait();
  expect(seen).toEqual(['Set', 'Below']);
  act(() => reload([getOnce]));
  await wait();
  expect(seen).toEqual(['Set', 'Below', 'Once']);
});

test('what decides about money is asked for again after any change: it may have been refused for old terms', async () => {
  openScreens(
    <>
      <Shows call={getTerms} fresh />
      <Shows call={getOnce} fresh />
    </>,
  );
  await wait();
  seen.length = 0;
  await callApi(set);
  await wait();
  expect(seen).toEqual(['Set', 'Terms']);
});

test('an action stays busy until the screen shows what it did; only another can start meanwhile', async () => {
  const action = jest.fn((_id: number) => callApi(set));
  let latest: ReturnType<typeof useAction<[number]>> | undefined;
  function Acts() {
    const acting = useAction(action);
    useEffect(() => void (latest = acting));
    return null;
  }
  openScreens(
    <>
      <Shows call={getBelow} />
      <Acts />
    </>,
  );
  await wait();
  server.delays.Below = new Promise((resolve) => setTimeout(resolve, 1000));
  await act(async () => expect(await latest!.run(1)).toBe(true));
  await wait(900);
  expect([shown.Below, latest!.isBusy, await latest!.run(1)]).toEqual(['old', true, false]);
  await wait();
  expect([shown.Below, latest!.isBusy]).toEqual(['new', false]);
  await act(async () => void (await latest!.run(1)));
  await act(async () => void (await latest!.run(2)));
  expect(action.mock.calls).toEqual([[1], [1], [2]]);
});

test('an action whose page loads again by itself stays busy until that has come', async () => {
  let latest: ReturnType<typeof useAction<[]>> | undefined;
  function Page() {
    const { data, refresh } = useApiQuery(getBelow, undefined);
    const acting = useAction(async () => {
      await callApi(set);
      void refresh();
    });
    useEffect(() => {
      shown.Below = data;
      latest = acting;
    });
    return null;
  }
  openScreens(<Page />);
  await wait();
  server.delays.Below = new Promise((resolve) => setTimeout(resolve, 2000));
  await act(async () => expect(await latest!.run()).toBe(true));
  await wait(1900);
  expect([shown.Below, latest!.isBusy]).toEqual(['old', true]);
  await wait();
  expect([shown.Below, latest!.isBusy]).toEqual(['new', false]);
});

test('a switch can be turned back with the response, before the rest of the screen has loaded', async () => {
  const { result } = renderHook(() => useQuickAction(() => callApi(set)));
  server.delays.Set = new Promise((resolve) => setTimeout(resolve, 100));
  let first: Promise<boolean>;
  act(() => void (first = result.current.run()));
  expect([result.current.isBusy, await result.current.run()]).toEqual([true, false]);
  await wait(100);
  expect([await first!, result.current.isBusy]).toEqual([true, false]);
  await act(async () => expect(await result.current.run()).toBe(true));
  expect(seen).toEqual(['Set', 'Set']);
});

test('after a change in another browser tab, the screen in front loads again', async () => {
  await callApi(set);
  openScreens(<Shows call={getBelow} />);
  await wait();
  server.value = 'newer';
  const [hear] = jest.mocked(onTabMessage).mock.calls[0]!;
  act(() => hear(jest.mocked(tellTabs).mock.lastCall![0]));
  await wait();
  expect(shown.Below).toBe('newer');
});

test.each([
  ['is gone', 3002, undefined],
  ['can’t be loaded again', 500, 'old'],
])('what %s', async (_what, code, left) => {
  openScreens(<Shows call={getBelow} />);
  await wait();
  Object.assign(server, { value: 'new', code });
  act(() => reload());
  await wait();
  expect(shown.Below).toBe(left);
  server.code = 0;
  act(() => reload());
  await wait();
  expect(shown.Below).toBe('new');
});

test('what is gone stays for somebody who was entering something, and not for who begins afterwards', async () => {
  const told = jest.spyOn(ToastUtil, 'showText');
  const Enters = ({ isEntered }: { isEntered: boolean }) => {
    useEntered(isEntered);
    return null;
  };
  const form = (isEntered: boolean) => (
    <QueryClientProvider client={queryClient}>
      <Shows call={getBelow} />
      <Enters isEntered={isEntered} />
    </QueryClientProvider>
  );
  const load = async (code: number) => {
    Object.assign(server, { code, text: 'sold' });
    act(() => reload());
    await wait();
  };
  const { rerender } = render(form(true));
  await wait();
  await load(3002);
  rerender(form(false));
  await load(3002);
  expect([shown.Below, told.mock.calls]).toEqual(['old', [['sold']]]);
  await load(0);
  await load(3002);
  rerender(form(true));
  await load(3002);
  expect([shown.Below, told.mock.calls]).toEqual([undefined, [['sold']]]);
});

test('once the connection is back, what got no response loads by itself', async () => {
  server.isLost = true;
  openScreens(<Shows call={getBelow} />);
  await wait();
  expect(shown.Below).toBeUndefined();
  server.isLost = false;
  act(() => connection.found(false));
  await wait();
  expect(shown.Below).toBe('old');
});

test('after a change, what could not load again without a connection does so once it is back', async () => {
  openScreens(<Shows call={getBelow} />);
  await wait();
  Object.assign(server, { value: 'new', isLost: true });
  act(() => reload());
  await wait();
  expect(shown.Below).toBe('old');
  server.isLost = false;
  act(() => connection.found(false));
  await wait();
  expect(shown.Below).toBe('new');
});

test('a connection that is lost again at once is waited for again', async () => {
  server.isLost = true;
  openScreens(<Shows call={getBelow} />);
  await wait();
  act(() => connection.found(false));
  await wait();
  server.isLost = false;
  act(() => connection.found(false));
  await wait(10_000);
  expect(shown.Below).toBe('old');
});

test('once the user is back on the screen, what changes unannounced is requested again', async () => {
  openScreens(
    <>
      <Shows call={getBelow} />
      <Shows call={getOnFocus} />
    </>,
  );
  await wait();
  act(() => navigationRef.navigate('above' as never));
  await wait(2000);
  seen.length = 0;
  act(() => navigationRef.goBack());
  await wait();
  expect(seen).toEqual(['OnFocus']);
});

test('once the user is back on the screen, what has failed is requested again, without a word', async () => {
  const told = jest.spyOn(ToastUtil, 'showText').mockClear();
  server.isLost = true;
  openScreens(<Shows call={getBelow} />);
  await wait();
  expect(told).toHaveBeenCalledTimes(1);
  connection.isLossSaid = false;
  seen.length = 0;
  for (const step of [() => navigationRef.navigate('above' as never), () => navigationRef.goBack()]) {
    act(step);
    await wait();
  }
  expect([seen, told.mock.calls.length]).toEqual([['Below'], 1]);
});

test('“try again” says why it fails, also where the request waits for another one first', async () => {
  const told = jest.spyOn(ToastUtil, 'showText');
  server.isLost = true;
  openScreens(<Shows call={getBelow} after={() => Promise.resolve()} />);
  await wait();
  connection.isLossSaid = false;
  told.mockClear();
  act(() => tryAgain());
  await wait();
  expect(told).toHaveBeenCalledTimes(1);
});

test.each([
  ['first', false],
  ['later', true],
])('a %s response that was on its way during the change is old', async (_which, isLater) => {
  let arrive = () => undefined as void;
  const delay = () => (server.delays.Below = new Promise((resolve) => (arrive = resolve)));
  if (!isLater) void delay();
  openScreens(<Shows call={getBelow} />);
  await wait();
  if (isLater) {
    void delay();
    void queryClient.refetchQueries({ queryKey: [getBelow.path] });
  }
  await callApi(set);
  await wait();
  arrive();
  await wait();
  expect(shown.Below).toBe('new');
});

test('a page beside the one that shows waits for its turn, and a change that names its calls renews only them', async () => {
  const pages = (index: number) => (
    <>
      <SidePage isShown={index === 0}>
        <Shows call={getBelow} />
      </SidePage>
      <SidePage isShown={index === 1}>
        <Shows call={getBeside} />
      </SidePage>
    </>
  );
  let setPage = (_index: number) => undefined as void;
  function Pages() {
    const [index, setIndex] = useState(0);
    useEffect(() => void (setPage = setIndex), []);
    return pages(index);
  }
  openScreens(<Pages />);
  await wait();
  seen.length = 0;
  await callApi(setBeside);
  await wait();
  expect(seen).toEqual(['Set']);
  act(() => setPage(1));
  await wait();
  expect([seen, shown.Beside]).toEqual([['Set', 'Beside'], 'new']);
});

test.each<[string, () => void, { isUnanswered: boolean; requests: string[] }]>([
  ['whose response is lost', () => (server.isLost = true), { isUnanswered: true, requests: ['Create'] }],
  ['without the record that was expected', () => (server.value = null), { isUnanswered: true, requests: ['Create'] }],
  [
    'without a connection is not even sent',
    () => {
      server.isLost = true;
      connection.found(true);
    },
    { isUnanswered: false, requests: ['QueryServerTime'] },
  ],
])('a change %s', async (_how, prepare, { isUnanswered, requests }) => {
  prepare();
  const failure = await callApi(create).catch((error: Failure) => error);
  expect(failure).toMatchObject({ isUnanswered, isUnreached: true, shown: true });
  expect(seen).toEqual(requests);
});

const getPrice = read<{ months: number }, string>('GET Test/Price');
test.each([
  [false, 'old'],
  [true, undefined],
])(
  'while the answer for another choice loads, the old one stays, unless it decides about money: %s',
  async (fresh, kept) => {
    const { result, rerender } = renderHook(
      ({ months }: { months: number }) => useApiQuery(getPrice, { months }, { keep: true, fresh }),
      { wrapper: TestScreen, initialProps: { months: 1 } },
    );
    await wait();
    rerender({ months: 2 });
    expect(result.current.data).toBe(kept);
  },
);
