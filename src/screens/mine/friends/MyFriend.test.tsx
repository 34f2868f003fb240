import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { setErrorRouting } from '@/core/net/FetchManager';
import { routeError } from '@/core/net/errorRouting';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import InviteFriends from './InviteFriends';
import MyFriend from './MyFriend';
import { signIn } from '@/testing/signIn';

const service = testService();

test.each([
  ['the friends', MyFriend],
  ['the own code', InviteFriends],
])('whoever tries to load %s again after the login has expired gets to the login', async (_, Screen) => {
  signIn(service.world.userByPhone(demoPhone).id);
  setErrorRouting(routeError);
  const login = jest.spyOn(Router, 'login').mockImplementation();
  service.before('*', () => reply(null, 500, '系统维护中'));
  renderScreen(<Screen />);
  const again = await screen.findByRole('button', { name: t('try_again') });
  stored.remove('TokenKey');
  service.before('*', () => reply(null, 4001, '登录已过期'));
  fireEvent.press(again);
  await waitFor(() => expect(login).toHaveBeenCalled());
  service.before('*', undefined);
});

test('the friends show, also when the list of accounts fails to load', async () => {
  const user = service.world.userByPhone(demoPhone);
  const { steamId, name } = user.accounts[0]!;
  const account = { SteamId: steamId, NickName: name };
  signIn(user.id, { STEAMINFOLIST: [account], MYFRIENDSTEAMINFO: account });
  service.before('SteamUser/QuerySteamAccountList', () => reply(null, 500, '系统维护中'));
  service.before('User/GetUserFriendList', () =>
    reply([{ FriendAvatar: '', FriendSteamName: '河岸', FriendState: '在线', IsJoin: true }]),
  );
  renderScreen(<MyFriend />);
  await screen.findByText('河岸');
});
