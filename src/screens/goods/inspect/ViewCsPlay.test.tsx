import { fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import ViewCsPlay from './ViewCsPlay';

test('what is being taken off sale gets no new price, over the game either', async () => {
  const service = testService();
  const me = service.world.userByPhone(demoPhone);
  signIn(me.id, { STEAMINFO: { SteamId: me.accounts[0]!.steamId, NickName: '' }, LanguageAutoKey: false });
  const own = [...service.world.listings.values()].find(
    ({ seller, trade, state, secret }) => seller === me && trade === 'sale' && state === 'live' && !secret,
  )!;
  service.before('UserStock/DelistingGoodsV2', () => new Promise(() => undefined));
  renderScreen(<ViewCsPlay />, { params: { page: { goodsInfo: { GoodsNum: own.num }, type: 'buy', from: 'SKU' } } });
  fireEvent.press(await screen.findByText('下架'));
  fireEvent.press(await screen.findByText('确定'));
  fireEvent.press(screen.getByLabelText('横屏'));
  expect(screen.getByRole('button', { name: '改价' })).toBeDisabled();
});
