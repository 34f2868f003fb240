import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { checkSteamInfoAndNavigateToTipBindSteam, loadMissingSteamAccounts } from './steam';
import { getCheckMoreSteamInfo, getQuerySteamAccountList } from './steamAccounts';
import { stored } from '@/core/store';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { signIn } from '@/testing/signIn';

const push = jest.spyOn(Router, 'push').mockImplementation();
beforeEach(() => push.mockClear());

test.each([
  [undefined, true],
  [{ SteamId: '', NickName: '' }, true],
  [{ SteamId: '7656', NickName: 'me' }, false],
])('with %p as the Steam account the user is asked to bind one: %s', (account, asks) => {
  if (account) stored.set('STEAMINFO', account);
  expect(checkSteamInfoAndNavigateToTipBindSteam(frontPage())).toBe(asks);
  expect(push.mock.calls).toEqual(asks ? [['/TipBindSteam', { errorCode: '900101' }]] : []);
});

test('accounts that failed to load at the login load before the user is told to bind one', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id, { STEAMINFO: undefined });
  service.isLost = true;
  await expect(loadMissingSteamAccounts()).rejects.toMatchObject({ shown: true });
  service.isLost = false;
  await loadMissingSteamAccounts();
  expect(checkSteamInfoAndNavigateToTipBindSteam(frontPage())).toBe(false);
});

test('what all accounts are needed for names the one whose Steam login has run out', async () => {
  const { world } = testService();
  const { id, accounts } = world.userByPhone(demoPhone);
  const [, second] = accounts;
  signIn(id);
  second!.expired = true;
  await getQuerySteamAccountList();
  const opened = jest.spyOn(Router, 'navigate').mockImplementation();
  await expect(getCheckMoreSteamInfo('102')).rejects.toMatchObject({ shown: true });
  expect(opened.mock.calls).toEqual([
    [
      '/TipBindSteam',
      { errorCode: '400101', returnModel: expect.objectContaining({ SteamId: second!.steamId }) as unknown },
    ],
  ]);
});
