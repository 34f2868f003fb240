import { RefreshControl } from 'react-native';
import { act, screen } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { enterTeam, teamOf } from '@service/trade/teams';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import SPBTeamNews from './SPBTeamNews';

const service = testService();
const { world } = service;

test('pulling the list also loads the parts of the page that have failed', async () => {
  const user = world.userByPhone(demoPhone);
  const team = teamOf(world, world.traders[0]!)!;
  enterTeam(world, user, team.id);
  stored.change({ TokenKey: makeToken('access', user.id) });
  service.before('SPBTeamMessage/TeamMessageBaseInfo', () => reply(null, 500, 'Busy'));
  renderScreen(<SPBTeamNews />);
  await screen.findByText(new RegExp(t('load_failed')));
  service.before('SPBTeamMessage/TeamMessageBaseInfo', undefined);
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect((await screen.findAllByText(team.name[1])).length).toBeGreaterThan(0);
});
