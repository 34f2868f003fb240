import '..';
import { dispatch } from '@service/core/dispatch';
import { activate } from '@service/trade/teams';
import { World } from '@service/world';
import { day } from '@service/world/time';

test('what comes on sale earns from then on, however long ago its seller last looked', async () => {
  jest.useFakeTimers({ now: Date.parse('2026-03-02T12:00:00+08:00') });
  const world = new World();
  const user = world.userByPhone('13900000005');
  activate(world, user);
  const earned = async () => {
    const visit = { world, user, language: '1', headers: {}, origin: '' };
    const answer = await dispatch('main', 'GET', 'SPBIncome/GetIncomeStatistic', {}, visit);
    return (answer!.StatusData.ResultData as { balance: number }).balance;
  };
  const [item] = [...user.accounts[0]!.inventory].filter(({ type }) => type.price > 1_000);
  jest.setSystemTime(Date.now() + 8 * day);
  const terms = { deposit: 0, note: '', bargain: false, secret: false };
  world.offer(item!, 'sale', { ...terms, price: 1_000, listedAt: Date.now() });
  expect(await earned()).toBe(0);
  jest.setSystemTime(Date.now() + day);
  expect(await earned()).toBe(0.43);
  jest.useRealTimers();
});
