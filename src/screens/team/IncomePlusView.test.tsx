import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { closeTeam, getTeam, getTeamRelation } from './api';
import IncomePlusView from './IncomePlusView';

const service = testService();

test('a team is closed only when the server says so', async () => {
  stored.change({ TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id) });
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
