import { checkSteamInfoAndNavigateToTipBindSteam } from './steam';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';

test.each([
  [undefined, true],
  [{ SteamId: '', NickName: '' }, true],
  [{ SteamId: '7656', NickName: 'me' }, false],
])('with %p as the Steam account the user is asked to bind one: %s', (account, asks) => {
  const push = jest.spyOn(Router, 'push').mockImplementation();
  if (account) stored.set('STEAMINFO', account);
  expect(checkSteamInfoAndNavigateToTipBindSteam()).toBe(asks);
  expect(push.mock.calls).toEqual(asks ? [['/TipBindSteam', { errorCode: '900101' }]] : []);
  push.mockRestore();
});
