import '..';
import { dispatch } from '@service/core/dispatch';
import { bountiesOf } from '@service/trade/bounties/bounties';
import { receive } from '@service/trade/payments';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, World, type User } from '@service/world';

test('only an account without a phone gets one without proving who has the old one', async () => {
  const world = new World();
  const numbers = [demoPhone, '10012345678'];
  const users = numbers.map((phone) => world.userByPhone(phone));
  for (const [at, user] of users.entries()) {
    const visit = { world, user, language: '1', headers: {}, origin: '' };
    const PhoneNum = `1390000100${at}`;
    await dispatch('main', 'POST', 'User/UserPhoneFirstBind', { PhoneNum, VerifyCode: '888888' }, visit);
  }
  expect(users.map(({ phone }) => phone)).toEqual([demoPhone, '13900001001']);
});

test('a phone number is changed by whoever has proved to have the old one, and nobody else', async () => {
  const world = new World();
  const [owner, other] = [demoPhone, '13800138005'].map((phone) => world.userByPhone(phone)) as [User, User];
  const send = async (user: User, method: 'GET' | 'POST', path: string, sent: object) =>
    (await dispatch('main', method, path, sent, { world, user, language: '1', headers: {}, origin: '' }))!.StatusData;
  const { ResultData } = await send(owner, 'GET', 'User/ChangeBindVerify', { verifyCode: '888888' });
  const { Token } = ResultData as { Token: string };
  const change = async (user: User) => {
    await send(user, 'POST', 'User/SubmitChangeBind', { PhoneNum: '13900001009', VerifyCode: '888888', Token });
    return user.phone;
  };
  expect(await change(other)).toBe('13800138005');
  expect(await change(owner)).toBe('13900001009');
});

test('with a new number, an account keeps what the seed has made for it, and the old number begins anew', async () => {
  const world = new World();
  const owner = world.userByPhone(demoPhone);
  world.changePhone(owner, '13900001009');
  // Made at its first use.
  expect([...bountiesOf(world).values()].filter(({ employer }) => employer === owner)).not.toHaveLength(0);
  const login = { PhoneNo: demoPhone, VerfyCode: '888888' };
  const visit = { world, user: undefined, language: '1' as const, headers: {}, origin: '' };
  const response = await dispatch('main', 'POST', 'Login/GetTokenByPhoneNo', login, visit);
  expect(response!.StatusData.ResultData).toMatchObject({ UserId: expect.not.stringContaining(owner.id) });
});

test('whoever pays twice for the check of a foreign document gets the second yuan back', async () => {
  const world = new World();
  const user = world.userByPhone('10012345678');
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const form = { IDType: 2, Name: 'Ada', IDCard: 'P1', Area: 'Japan', DateOfBirth: '1990-01-01' };
  const prepare = async () => {
    const response = await dispatch('main', 'POST', 'userCenter/UserCardCertApply/UserRealNameRecharge', form, visit);
    return (response!.StatusData.ResultData as { OrderId: string }).OrderId;
  };
  const payments = [await prepare(), await prepare()];
  const before = walletOf(world, user).balance;
  for (const payment of payments) receive(world, payment);
  expect(walletOf(world, user).balance - before).toBe(100);
});
