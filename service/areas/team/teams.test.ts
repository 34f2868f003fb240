import '..';
import { dispatch } from '@service/core/dispatch';
import { createTeam, listedValue } from '@service/trade/teams';
import { demoPhone, World } from '@service/world';

const world = new World();
const user = world.userByPhone(demoPhone);
createTeam(world, user, 'Us');

async function send(method: string, path: string, sent: object) {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  return (await dispatch('main', method, path, sent, visit))!.StatusData;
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
