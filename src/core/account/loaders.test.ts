import { waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { storage } from '@/platform/storage';
import { activateSpb } from '@/core/api/sharing';
import { getGames } from '@/core/api/games';
import { getUser } from '@/core/api/user';
import { pause } from '@/core/helpers/pause';
import { callApi } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { reload } from '@/core/net/reload';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { firstGame } from './games';
import { followChanges, GetDafaultGames, getUserInfo } from './loaders';
import { activateProgramme, programmeOf } from './programme';
import { signIn } from '@/testing/signIn';

const service = testService();

test('a change that the user’s record tells of is in the stored one soon after, without a word from its screen', async () => {
  const newcomer = service.world.userByPhone('13800138003');
  signIn(newcomer.id);
  await getUserInfo();
  expect(programmeOf(session.user)).toBe('inactive');
  const end = followChanges();
  await callApi(activateSpb);
  await waitFor(() => expect(programmeOf(session.user)).toBe('active'));
  end();
});

test('who has joined the programme is known as a member at once, however lately the record was loaded', async () => {
  const newcomer = service.world.userByPhone('13911110024');
  newcomer.certified = true;
  signIn(newcomer.id);
  const end = followChanges();
  await getUserInfo();
  await activateProgramme();
  expect(programmeOf(session.user)).toBe('active');
  end();
});

test('the last user’s record, stored while another browser tab signs somebody in, doesn’t stay', async () => {
  const [last, next] = ['13800138003', '13800138000'].map((phone) => service.world.userByPhone(phone));
  signIn(last!.id);
  await getUserInfo();
  const end = followChanges();
  storage.write({ TokenKey: JSON.stringify(makeToken('access', next!.id)) });
  jest.mocked(storage.onOutsideChange).mock.calls[0]![0](['TokenKey']);
  await waitFor(() => expect(session.owner).toBe(next!.id));
  end();
});

test('a record that couldn’t be loaded after a change is so once the connection is back', async () => {
  const user = service.world.userByPhone('13800138000');
  signIn(user.id);
  await getUserInfo();
  const end = followChanges();
  const name = user.name;
  service.isLost = true;
  user.name = '新名字';
  reload();
  await waitFor(() => expect(connection.isLost).toBe(true));
  service.isLost = false;
  connection.found(false);
  await waitFor(() => expect(session.user?.UserName).toBe('新名字'));
  user.name = name;
  end();
});

test('a change loads the record without a word, also after a screen has asked for it aloud', async () => {
  const { id } = service.world.userByPhone('13800138000');
  signIn(id);
  const end = followChanges();
  await getUserInfo();
  const said = jest.spyOn(ToastUtil, 'showText');
  service.isLost = true;
  reload();
  await waitFor(() => expect(connection.isLost).toBe(true));
  expect(said).not.toHaveBeenCalled();
  service.isLost = false;
  end();
});

test('whoever waits for the record gets the latest, also when another request has replaced theirs', async () => {
  const user = service.world.userByPhone('13800138000');
  signIn(user.id);
  const [before, end] = [await getUserInfo(), followChanges()];
  service.before(getUser.path, () => pause(500).then(() => reply(before)));
  const first = getUserInfo();
  await pause(0);
  service.before(getUser.path, undefined);
  user.name = '新名字';
  const second = getUserInfo();
  expect((await Promise.all([first, second])).map(({ UserName }) => UserName)).toEqual(['新名字', '新名字']);
  user.name = before.UserName;
  end();
});

test('the game of the first start gets the icon that the platform has for it', async () => {
  stored.set('SELECTGAME', firstGame);
  service.before(getGames.path, () => reply([{ ...firstGame, GameIcon: '//img.example/cs2.png' }]));
  await GetDafaultGames();
  expect(stored.get('SELECTGAME')?.GameIcon).toBe('//img.example/cs2.png');
});
