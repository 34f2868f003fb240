import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { ordersOf } from '@service/trade/orders/orders';
import { demoPhone } from '@service/world';
import { OrderState } from '@/core/api/orders';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { reload } from '@/core/net/reload';
import { changeReceiver, getReceivers } from '../api';
import ChangeReceiveSteam from './ChangeReceiveSteam';

const service = testService();
const me = service.world.userByPhone(demoPhone);

test('a lost response closes the sheet: its first account would be the one that the item was to leave', async () => {
  signIn(me.id, { LanguageAutoKey: false });
  const order = [...ordersOf(service.world).values()].find(
    ({ buyer, state }) => buyer === me && state === OrderState.preSale,
  )!;
  const { steamId, name } = order.receiver!;
  const close = jest.spyOn(Router, 'close').mockReturnValue(undefined);
  renderScreen(<ChangeReceiveSteam />, {
    params: { orderId: order.num, steamId, steamHead: '', steamNickName: name },
  });
  const confirm = screen.getByRole('button', { name: t('or_make_sure_change_steam_account') });
  await waitFor(() => expect(confirm).toBeEnabled());
  service.loseAnswer(changeReceiver.path);
  fireEvent.press(confirm);
  await waitFor(() => expect(close).toHaveBeenCalled());
  expect(order.receiver!.steamId).not.toBe(steamId);
});

test('the preselected account stays when the list loads again: another first one would get the item', async () => {
  signIn(me.id, { LanguageAutoKey: false });
  const rows = ['1', '2', '3'].map((SteamId) => ({ SteamId, NickName: `Account ${SteamId}`, Avatar: '' }));
  service.before(getReceivers.path, () => reply(rows));
  service.before(changeReceiver.path, () => reply(true));
  renderScreen(<ChangeReceiveSteam />, { params: { orderId: 'A', steamId: '9', steamHead: '', steamNickName: '' } });
  await screen.findByRole('radio', { name: 'Account 1, 1', checked: true });
  rows.unshift(rows.pop()!);
  act(() => reload());
  await waitFor(() => expect(screen.getAllByRole('radio')[0]).toHaveAccessibleName('Account 3, 3'));
  const confirm = () => screen.getByRole('button', { name: t('or_make_sure_change_steam_account') });
  fireEvent.press(confirm());
  const sent = () => service.seen.filter(({ path }) => path === changeReceiver.path).at(-1)?.sent;
  await waitFor(() => expect(sent()).toEqual({ SteamId: '1', OrderId: 'A' }));
});
