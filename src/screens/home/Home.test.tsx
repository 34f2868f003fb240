import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { games } from '@service/records/games';
import { stored } from '@/core/store';
import type { SKUInfo } from '@/core/api/market';
import { renderScreen } from '@/testing/renderScreen';
import { removeListings } from '@/trade/listings/removeListings';
import { Home } from './Home';

const service = testService();
const [cs2, dota2] = games as [(typeof games)[0], (typeof games)[0]];
const newest = 'SteamGoods/FloorGoodsList';
const refused = () => reply(null, 1, '服务器繁忙');

const open = () => renderScreen(<Home type="buy" />);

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

test('the stored rows show at once, until the response replaces them', async () => {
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

test('after a failure the stored rows stay, and can be reloaded', async () => {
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
  expect(service.seen.findLast(({ path }) => path.endsWith(newest))?.sent).toMatchObject({ gameId: '570' });
});

test('after a purchase, its item type shows the next price', async () => {
  open();
  await screen.findAllByText(/件在售/);
  act(() => removeListings('sale', ['1']));
  await waitFor(() => expect(service.count(newest)).toBe(2));
});
