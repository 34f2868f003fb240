import type { GestureResponderEvent } from 'react-native';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text as SvgText } from 'react-native-svg';
import { reply, testService } from '@service/testService';
import { enterTeam as join, teamOf } from '@service/trade/teams';
import { demoPhone } from '@service/world';
import { lastTapHere } from '@/core/helpers/tap';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import { canCreateTeam, closeTeam, createTeam, enterTeam, getTeam, getTeamRates, getTeamRelation } from './api';
import IncomePlusView from './IncomePlusView';
import { TeamRateCurveView } from './TeamRateCurveView';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);
beforeEach(() => signIn(user.id));

test('a team is closed only when the server says so', async () => {
  service.before(getTeamRelation.path, () => reply({ JoinTeam: true, TeamId: '1', Role: 1 }));
  service.before(getTeam.path, () => reply({ TeamId: '1', TeamName: 'Bank', CanClose: true }));
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  renderScreen(<IncomePlusView />, { params: { teamId: '' } });
  const end = async () => {
    fireEvent.press(await screen.findByText(t('spb_unregister_team')));
    fireEvent.press(await screen.findByText(t('sure')));
  };

  service.before(closeTeam.path, () => reply(null));
  await end();
  await screen.findByText(t('spb_logout_failed'));
  expect(close).not.toHaveBeenCalled();

  service.before(closeTeam.path, () => reply(true));
  await end();
  await waitFor(() => expect(close).toHaveBeenCalledTimes(1));
});

test('whoever was invited can share the team, too', async () => {
  const { id } = teamOf(service.world, service.world.traders[0]!)!;
  [getTeamRelation, getTeam].forEach(({ path }) => service.before(path, undefined));
  renderScreen(<IncomePlusView />, { params: { teamId: id } });
  await screen.findByText(t('spb_join_now_increase_income'));
  fireEvent.press(await screen.findByLabelText(t('share')));
  await screen.findByText(t('sy_copypncode'));
});

test('the second tap on what has opened a team doesn’t join it', async () => {
  const { id } = teamOf(service.world, service.world.traders[0]!)!;
  [getTeamRelation, getTeam].forEach(({ path }) => service.before(path, undefined));
  renderScreen(<IncomePlusView />, { params: { teamId: id } });
  const enter = await screen.findByRole('button', { name: t('spb_join_now_increase_income') });
  const at = { nativeEvent: { pageX: 180, pageY: 370 } } as GestureResponderEvent;
  lastTapHere(at);
  fireEvent.press(enter, at);
  expect(enter).toBeEnabled();
});

test('a member is one, also when the server’s yes says nothing else', async () => {
  const { id } = teamOf(service.world, service.world.traders[0]!)!;
  const showText = jest.spyOn(ToastUtil, 'showText');
  service.before(enterTeam.path, () => {
    join(service.world, user, id);
    return reply(null);
  });
  [getTeamRelation, getTeam].forEach(({ path }) => service.before(path, undefined));
  renderScreen(<IncomePlusView />, { params: { teamId: id } });
  fireEvent.press(await screen.findByText(t('spb_join_now_increase_income')));
  await screen.findByText(t('spb_invite'));
  expect(showText.mock.calls).toEqual([]);
});

test('a team’s name that somebody else has stays to be changed', async () => {
  const { id } = teamOf(service.world, service.world.traders[0]!)!;
  service.before(getTeamRelation.path, () => reply({ JoinTeam: true, TeamId: id, Role: 2 }));
  service.before(canCreateTeam.path, () => reply(true));
  service.before(createTeam.path, () => reply(null, 1002, 'Taken'));
  renderScreen(<IncomePlusView />, { params: { teamId: id } });
  fireEvent.press(await screen.findByText(t('spb_I_want_leader')));
  fireEvent.changeText(await screen.findByPlaceholderText(t('spb_input_team_name')), 'Bank');
  fireEvent.press(screen.getByText(t('sure')));
  await screen.findByText('Taken');
  fireEvent.press(screen.getByText(t('got_it')));
  expect(screen.getByPlaceholderText(t('spb_input_team_name'))).toHaveDisplayValue('Bank');
});

test('a day whose rate of 0 the server leaves out has none, not that of the day before', async () => {
  service.before(getTeamRates.path, () =>
    reply([
      { Date: '2025-03-01 00:00:00', Rate: 1, CurrentRate: 0.5, MaxRate: '2' },
      { Date: '2025-03-02 00:00:00', CurrentRate: 0.5, MaxRate: '2' },
    ]),
  );
  renderScreen(<TeamRateCurveView teamId="1" />);
  await screen.findByLabelText(/ 0\.0000%, .* 0\.5000%, .* 2\.0000%$/);
});

test('each line across the team’s rates says which rate it stands for', async () => {
  service.before(getTeamRates.path, () =>
    reply([{ Date: '2025-03-01', Rate: 0.035, CurrentRate: 0.03, MaxRate: 0.041 }]),
  );
  renderScreen(<TeamRateCurveView teamId="1" />);
  fireEvent(await screen.findByRole('image'), 'layout', { nativeEvent: { layout: { width: 300 } } });
  const labels = screen.UNSAFE_getAllByType(SvgText).map(({ props }) => String(props.children));
  const rates = labels.filter((label) => label.endsWith('%'));
  expect(rates.length).toBeGreaterThan(3);
  expect(new Set(rates).size).toBe(rates.length);
});
