import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { ordersOf } from '@service/trade/orders/orders';
import { demoPhone } from '@service/world';
import { OrderState } from '@/core/api/orders';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { changeReceiver } from '../api';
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
