import { waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import * as alipay from '@/platform/alipay';
import { getDomains, isOnline } from '@/core/api/start';
import { callApi } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';
import { enter, loadAccount, refreshServerTime, startRequests } from './startUp';
import { signIn } from '@/testing/signIn';

const service = testService();
const owes = (isOwing: boolean) => service.before('IntegrityPay/ExistIntegrityRevokeRecord', () => reply(isOwing));
const accounts = () => service.count('SteamUser/QuerySteamAccountList');

test('who owes a penalty gets no further until it is paid, also at the next start', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { RefreshTokenKey: 'R' });
  owes(true);
  await enter();
  expect([accounts(), stored.get('penalty_visible')]).toEqual([0, true]);

  service.isLost = true;
  await enter();
  service.isLost = false;
  expect([accounts(), stored.get('penalty_visible')]).toEqual([0, true]);

  owes(false);
  await enter();
  expect([accounts(), stored.get('penalty_visible')]).toEqual([1, false]);
});

test('guests aren’t asked', async () => {
  service.seen.length = 0;
  await enter();
  expect(service.seen.map(({ path }) => path)).toEqual(['Game/GetGameDatas']);
});

test.each([
  [false, true],
  [true, false],
  [null, false],
])('payments are play money only when the server says that it isn’t live: %s', async (ResultData, isPlay) => {
  const set = jest.spyOn(alipay, 'setAlipaySandbox').mockClear();
  service.before(isOnline.path, () => reply(ResultData));
  startRequests()();
  await waitFor(() => expect(set.mock.calls).toEqual([[isPlay]]));
  service.before(isOnline.path, undefined);
});

test('links are shared from the platform’s address for them, also when another address has no use', async () => {
  const domains = [{ Domain: 'https://a.example' }, { DomainType: '分享', Domain: 'https://share.example' }];
  service.before(getDomains.path, () => reply(domains));
  const end = startRequests();
  await waitFor(() => expect(stored.get('ShareUrlKey')).toBe('https://share.example/'));
  end();
  service.before(getDomains.path, undefined);
});

test('Steam accounts that didn’t come aren’t asked for once their user has left', async () => {
  const end = startRequests();
  signIn(service.world.userByPhone(demoPhone).id, { RefreshTokenKey: 'R' });
  service.isLost = true;
  await loadAccount();
  stored.remove('TokenKey', 'RefreshTokenKey', 'GameDatas');
  service.isLost = false;
  service.seen.length = 0;
  refreshServerTime();
  await waitFor(() => expect(stored.get('GameDatas')).toBeDefined());
  end();
  expect(accounts()).toBe(0);
});

test('a list that was refused at the start is requested again', async () => {
  stored.remove('GameDatas');
  const end = startRequests();
  service.before('Game/GetGameDatas', () => reply(null, 500, 'busy'));
  await loadAccount();
  service.before('Game/GetGameDatas', undefined);
  expect(stored.has('GameDatas')).toBe(false);
  await waitFor(() => {
    connection.found(true);
    connection.found(false);
    expect(stored.has('GameDatas')).toBe(true);
  });
  end();
});

test('a start without a network is made up for when it is back', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { RefreshTokenKey: 'R', GameDatas: undefined });
  service.world.userByPhone(demoPhone).accounts[0]!.expired = true;
  const prompted = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  service.isLost = true;
  const end = startRequests();
  await enter();
  expect(stored.get('GameDatas')).toBeUndefined();
  service.isLost = false;
  refreshServerTime();
  await waitFor(() =>
    expect([stored.get('GameDatas'), stored.get('STEAMINFOLIST'), stored.get('GoodsTypeDataKey')]).toEqual([
      expect.any(Array),
      expect.any(Array),
      expect.any(Array),
    ]),
  );
  // Successful requests aren't repeated, and an account's problem is shown once.
  service.seen.length = 0;
  connection.found(true);
  connection.found(false);
  await callApi(isOnline);
  end();
  expect([service.seen.map(({ path }) => path), prompted.mock.calls.length]).toEqual([['User/OnLineOrOffLine'], 1]);
});

test.each([
  ['a phone that is right, on a slow line', 40, 40, 0],
  ['a phone that is five minutes late, on a slow line', 340, 40, 300],
  ['a phone that is five minutes early', -300, 0, -300],
])('the clock of %s', async (_whose, Diff, wait, ahead) => {
  const start = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(start);
  service.before('Setting/QueryServerTime', () => {
    clock.mockReturnValue(start + wait * 1000);
    return reply({ Diff });
  });
  refreshServerTime();
  await waitFor(() => expect(stored.get('DiffTIME')).toBe(ahead));
  clock.mockRestore();
});
