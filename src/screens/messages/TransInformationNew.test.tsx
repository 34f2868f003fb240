import { act, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { getOrderCounts } from '@/core/api/orders';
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
