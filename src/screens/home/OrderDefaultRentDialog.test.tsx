import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { firstGame } from '@/core/account/games';
import { DOTA2 } from '@/core/account/selectedGame';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { OrderDefaultRentDialog } from './OrderDefaultRentDialog';
import { signIn } from '@/testing/signIn';

const service = testService();
const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);

const start = () => renderScreen(<OrderDefaultRentDialog />);

test('who has an overdue rental is told at each start, until he has answered, as soon as he plays its game', async () => {
  const owing = service.world.userByPhone('13800138002');
  signIn(owing.id, { ISFRISTIN: true, SELECTGAME: { ...firstGame, SteamGameID: DOTA2 }, LanguageAutoKey: false });
  start().unmount();
  await waitFor(() => expect(service.count('Customer/GetUserInfo')).toBe(1));

  const shown = start();
  await waitFor(() => expect([service.count('Customer/GetUserInfo'), service.waiting]).toEqual([2, 0]));
  expect(screen.queryByText('查看订单')).toBeNull();
  act(() => stored.set('SELECTGAME', firstGame));
  fireEvent.press(await screen.findByText('查看订单'));
  expect(push).toHaveBeenCalledWith('/OrderRentDetail', {
    orderId: stored.get('USERINFO')?.DefaultedRentOrderNum,
    roleType: 1,
  });
  expect(screen.queryByText('查看订单')).toBeNull();
  shown.unmount();

  stored.remove('USERINFO');
  start();
  await waitFor(() => expect(stored.get('USERINFO')).toMatchObject({ HasDefaultedRentOrder: true }));
  expect(screen.queryByText('查看订单')).toBeNull();
});
