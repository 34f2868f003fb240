import { testService } from '@service/testService';
import { isLoginByRefreshToken, loginByPhone } from '@/core/api/login';
import { getUser } from '@/core/api/user';
import { callApi } from '@/core/net/callApi';
import { getAccountList } from '@/core/login/accounts';
import { completeLogin } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';
import { moveToAccount } from './moveToAccount';

const service = testService();
const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
const login = jest.spyOn(Router, 'login').mockImplementation(() => undefined);
jest.spyOn(Router, 'interceptLoginNext').mockImplementation(() => undefined);

async function enter(phone: string) {
  const result = await callApi(loginByPhone, { PhoneNo: phone, VerfyCode: '888888', ...(await getLoginOrigin()) });
  await completeLogin(result, true);
  return result;
}

test('a saved account is moved to; one that the server no longer knows leaves the phone, and the user stays', async () => {
  const first = await enter('13800138000');
  const second = await enter('13900139000');
  await moveToAccount(first.UserId, first);
  expect(stored.get('USERINFO')?.UserId).toBe(first.UserId);
  expect(navigate).toHaveBeenCalledWith('/Mine');

  await moveToAccount(second.UserId, { ...second, RefreshToken: 'unknown' });
  expect(stored.get('USERINFO')?.UserId).toBe(first.UserId);
  expect(Object.keys(getAccountList())).toEqual([first.UserId]);
  expect(login).toHaveBeenCalledTimes(1);
});

test.each([
  ['has left the switcher', isLoginByRefreshToken.path],
  ['has opened a page over the tabs', getUser.path],
])('whoever %s meanwhile stays who they are', async (_way, path) => {
  const wanted = await enter('13900139000');
  const { UserId } = await enter('13800138000');
  const key = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('here');
  const covering = jest.spyOn(Router, 'closedBy').mockReturnValue([]);
  service.before(path, async () => {
    await Promise.resolve();
    key.mockReturnValue('elsewhere');
    covering.mockReturnValue([{ key: 'elsewhere', name: '/Setting' }]);
    navigate.mockClear();
  });
  await moveToAccount(wanted.UserId, wanted).catch(({ shown }) => expect(shown).toBe(true));
  service.before(path, undefined);
  expect(stored.get('USERINFO')?.UserId).toBe(UserId);
  expect(navigate).not.toHaveBeenCalled();
});
