import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { enterTeam, teamOf } from '@service/trade/teams';
import { demoPhone } from '@service/world';
import { getOrderCounts } from '@/core/api/orders';
import { HandleSingleTap } from '@/core/helpers/tap';
import { Router } from '@/core/navigation/router';
import { editResponse, prefetch } from '@/core/net/queries';
import { renderScreen } from '@/testing/renderScreen';
import TransInformationNew from './TransInformationNew';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);

test.each([
  ['goes on to them', 2, [['/SPBTeamNews']]],
  ['stays here once they were read, also when the page is reloaded', 0, []],
])('whoever comes for news of the team %s', async (_what, SPBNumber, opened) => {
  signIn(user.id, { LanguageAutoKey: false });
  const pushed = jest.spyOn(Router, 'push').mockReset();
  const sent = { gameId: '730' };
  await prefetch(getOrderCounts, sent);
  editResponse(getOrderCounts, sent, (counts) => ({ ...counts, PushTeamMessageModel: { SPBNumber } }));
  renderScreen(<TransInformationNew />, { params: { groupNumber: 2, groupStatus: '1' } });
  await waitFor(() => expect(screen.getByRole('tab', { name: /^交易消息/ })).toBeOnTheScreen());
  await act(async () => undefined);
  expect(pushed.mock.calls).toEqual(opened);
});

test('a double tap on the team’s title opens its news once', async () => {
  enterTeam(service.world, user, teamOf(service.world, service.world.traders[0]!)!.id);
  signIn(user.id, { LanguageAutoKey: false });
  const pushed = jest.spyOn(Router, 'push').mockReset();
  renderScreen(<TransInformationNew />);
  const title = await screen.findByRole('tab', { name: /^团队/ });
  jest.mocked(HandleSingleTap).mockRestore();
  fireEvent.press(title);
  fireEvent.press(title);
  expect(pushed.mock.calls).toEqual([['/SPBTeamNews']]);
});
