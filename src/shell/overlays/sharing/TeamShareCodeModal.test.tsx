import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { inviteCodeOf, teamOf } from '@service/trade/teams';
import { getTeamInvitation } from '@/core/api/sharedThings';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { TeamShareCodeModal } from './TeamShareCodeModal';

const service = testService();
const { world } = service;
const member = world.traders.find((each) => teamOf(world, each))!;
const login = jest.spyOn(Router, 'login').mockImplementation(() => undefined);

const agree = async () => {
  const invitation = await callApi(getTeamInvitation, { shareCode: inviteCodeOf(member) });
  const onClose = jest.fn();
  renderScreen(<TeamShareCodeModal invitation={invitation!} onClose={onClose} />);
  fireEvent.press(screen.getByLabelText(t('spb_agree_join_group')));
  await waitFor(() => expect(onClose).toHaveBeenCalled());
};

test('a guest logs in first, and who has no part in the programme hears of it: nothing is asked of the server', async () => {
  await agree();
  expect(login).toHaveBeenCalledTimes(1);

  signIn(world.userByPhone('13900139000').id);
  await agree();
  expect(screen.getByText(t('spb_view_password_open'))).toBeTruthy();
  expect(service.count('SPBTeam/JoinTeamByCode')).toBe(0);
});
