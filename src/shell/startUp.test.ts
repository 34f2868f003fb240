import { inProcess } from '@service/inProcess';
import { makeToken } from '@service/tokens';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { enter } from './startUp';

const service = inProcess();
const owes = (isOwing: boolean) =>
  service.before('IntegrityPay/ExistIntegrityRevokeRecord', () => ({ StatusCode: 0, StatusMsg: '', StatusData: { ResultCode: 0, ResultMsg: '', ResultData: isOwing } }));
const accounts = () => service.count('SteamUser/QuerySteamAccountList');

test('who owes a penalty gets no further until it is paid, also at the next start', async () => {
  stored.change({ TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id), RefreshTokenKey: 'R' });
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
