import { screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import MyFriend from './MyFriend';
import { signIn } from '@/testing/signIn';

const service = testService();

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
