import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { inProcess } from '@service/inProcess';
import { games } from '@service/records/games';
import { queryClient } from '@/core/net/queries';
import { stored } from '@/core/store';
import type { SKUInfo } from '@/core/api/market';
import { Home } from './Home';

const service = inProcess();
const [cs2, dota2] = games as [(typeof games)[0], (typeof games)[0]];
const Stack = createNativeStackNavigator<Record<string, undefined>>();
const BuyPage = () => <Home type="buy" />;
const newest = 'SteamGoods/FloorGoodsList';
const refused = () => ({
  StatusCode: 0,
  StatusMsg: '',
  StatusData: { ResultCode: 1, ResultMsg: '服务器繁忙', ResultData: null },
});

const open = () =>
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="home" component={BuyPage} />
        </Stack.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );

const copy = (name: string) => ({
  '730': [
    { Id: '1', GoodsName: name, GoodsImg: '', Property: [], BottomPrice: 5, SellingTotal: 1 } as unknown as SKUInfo,
  ],
});

beforeEach(() => {
  service.seen = [];
  service.before(newest, undefined);
  stored.change({ SELECTGAME: cs2, LanguageAutoKey: false });
});

test('what home showed last is there at once, until the answer takes its place', async () => {
  stored.set('HomeGoodsList-Buy', copy('上次的饰品'));
  let answer = () => {};
  service.before(newest, () => new Promise<void>((resolve) => (answer = resolve)));
  open();
  expect(await screen.findByText('上次的饰品')).toBeTruthy();
  act(() => answer());
  await waitFor(() => expect(screen.queryByText('上次的饰品')).toBeNull());
  expect(stored.get('HomeGoodsList-Buy')?.['730']?.length).toBeGreaterThan(1);
  expect(service.count(newest)).toBe(1);
});

test('without an answer the last rows stay, and can be asked for again', async () => {
  stored.set('HomeGoodsList-Buy', copy('上次的饰品'));
  service.before(newest, refused);
  open();
  const again = await screen.findByText(/重试/);
  expect(screen.getByText('上次的饰品')).toBeTruthy();
  service.before(newest, undefined);
  fireEvent.press(again);
  await waitFor(() => expect(screen.queryByText('上次的饰品')).toBeNull());
});

test('another game never shows the rows of the last one: the server’s message stands there', async () => {
  stored.set('HomeGoodsList-Buy', copy('上次的饰品'));
  open();
  await waitFor(() => expect(screen.queryByText('上次的饰品')).toBeNull());
  service.before(newest, refused);
  act(() => stored.set('SELECTGAME', dota2));
  expect(await screen.findByText('服务器繁忙')).toBeTruthy();
  expect(screen.queryByText(/件在售/)).toBeNull();
  service.before(newest, undefined);
  fireEvent.press(screen.getByLabelText('重试'));
  expect((await screen.findAllByText(/件在售/)).length).toBeGreaterThan(1);
  expect(service.seen.at(-1)?.sent).toMatchObject({ gameId: '570' });
});
