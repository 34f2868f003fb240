import '..';
import { dispatch } from '@service/core/dispatch';
import { activate, closeTeam, createTeam, enterTeam, listedValue, teamOf } from '@service/trade/teams';
import { onNews } from '@service/trade/news';
import { demoPhone, World } from '@service/world';
import { minute } from '@service/world/time';

const world = new World();
const user = world.userByPhone(demoPhone);
createTeam(world, user, 'Us');

async function send(method: string, path: string, sent: object, as = user) {
  const visit = { world, user: as, language: '1', headers: {}, origin: '' };
  const whole = { TeamID: teamOf(world, user)?.id, ...sent };
  return (await dispatch('main', method, path, whole, visit))!.StatusData;
}

test.each([
  ['a bag for fewer than nobody', 'SPBTeamMessage/SendLuckBug', { GiftID: '1', PlayerType: '1', CanWinner: -100 }],
  ['half a voucher', 'UserVoucher/WithdrawalVoucherExchange', { RecipientUserId: user.id, ExchangeCount: 1.5 }],
])('the leader can’t give away %s', async (_about, path, sent) => {
  expect(listedValue(user)).toBeGreaterThan(0);
  const left = () => send('GET', 'SPBTeamMessage/TeamValueInfo', {});
  const before = await left();
  expect((await send('POST', path, sent)).ResultCode).toBe(1);
  expect(await left()).toEqual(before);
});

test('a new team of the same leader doesn’t start with what the last one has given away', async () => {
  const left = async () => [
    (await send('GET', 'SPBTeamMessage/TeamValueInfo', {})).ResultData,
    (await send('GET', 'SPBTeam/TeamLimitInfo', { TeamId: teamOf(world, user)!.id })).ResultData,
  ];
  const sent = { GiftID: '1', PlayerType: '1', CanWinner: 1, Countdown: 90 };
  expect((await send('POST', 'SPBTeamMessage/SendLuckBug', sent)).ResultCode).toBe(0);
  const exchange = { RecipientUserId: user.id, ExchangeCount: 1 };
  expect((await send('POST', 'UserVoucher/WithdrawalVoucherExchange', exchange)).ResultCode).toBe(0);
  const before = await left();
  closeTeam(world, user);
  const later = Date.now() + minute;
  jest.spyOn(Date, 'now').mockReturnValue(later);
  createTeam(world, user, 'Us again');
  expect(await left()).toEqual(before);
  jest.restoreAllMocks();
});

test('a lucky bag takes only those whom it is for', async () => {
  const friend = world.userByPhone('13900000006');
  activate(world, friend);
  enterTeam(world, friend, teamOf(world, user)!.id, user.id);
  const codes: unknown[] = [];
  for (const PlayerType of ['1', '2', '3', '4']) {
    await send('POST', 'SPBTeamMessage/SendLuckBug', { GiftID: '1', PlayerType, CanWinner: 1, Countdown: 90 });
    const { ResultData } = await send('GET', 'SPBTeamMessage/QueryTeamMassageList', { PageIndex: 1, PageSize: 1 });
    const [{ LuckBugInfo }] = (ResultData as { PageResult: [{ LuckBugInfo: { ID: string } }] }).PageResult;
    codes.push((await send('POST', 'SPBTeamMessage/TakeLuckBag', { TeamGiftID: LuckBugInfo.ID }, friend)).ResultCode);
  }
  expect(codes).toEqual([0, 1, 1, 0]);
});

test('when a team closes before its lucky bag is drawn, who takes part is told of both', async () => {
  jest.useFakeTimers();
  const told: string[] = [];
  onNews((_world, to, { title }) => void (to === friend && told.push(title[0])));
  const friend = world.userByPhone('13900000007');
  activate(world, friend);
  enterTeam(world, friend, teamOf(world, user)!.id, user.id);
  await send('POST', 'SPBTeamMessage/SendLuckBug', { GiftID: '1', PlayerType: '1', CanWinner: 1, Countdown: 1 });
  const { ResultData } = await send('GET', 'SPBTeamMessage/QueryTeamMassageList', { PageIndex: 1, PageSize: 1 });
  const [{ LuckBugInfo }] = (ResultData as { PageResult: [{ LuckBugInfo: { ID: string } }] }).PageResult;
  await send('POST', 'SPBTeamMessage/TakeLuckBag', { TeamGiftID: LuckBugInfo.ID }, friend);
  closeTeam(world, user);
  jest.advanceTimersByTime(2 * minute);
  expect(told).toEqual(['团队已注销', '福袋已开奖']);
  jest.useRealTimers();
});
