import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { toDeliver } from '@service/trade/orders/orders';
import { rentsToHandOver } from '@service/trade/leases/leases';
import { demoPhone } from '@service/world';
import { serverTime } from '@service/world/time';
import { Router, type ParamsOf } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { renderScreen } from '@/testing/renderScreen';
import { reload } from '@/core/net/reload';
import { AwaitingDelivery } from './AwaitingDelivery';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);
const LIST = 'Order/QuerySelfOrderGoods';
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  signIn(me.id, {
    USERINFO: { UserId: me.id } as never,
    LanguageAutoKey: false,
    STEAMINFO: { SteamId: me.accounts[0]!.steamId, NickName: '' },
  });
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test('pushes make the deliveries load again, together; the badge counts what waits, and no search', async () => {
  const badge = jest.fn();
  renderScreen(<AwaitingDelivery refreshBadge={badge} />);
  await wait(500);
  expect(badge.mock.calls).toEqual([[toDeliver(world, me).length + rentsToHandOver(world, me).length]]);

  const before = service.count(LIST);
  act(() => {
    for (let count = 0; count < 3; count++) reload();
  });
  await wait(500);
  expect(service.count(LIST)).toBe(before + 1);

  const open = jest.spyOn(Router, 'push').mockImplementation();
  fireEvent.press(screen.getByText('请输入关键词'));
  act(() => (open.mock.calls[0]![1] as ParamsOf<'/PublicSearch'>).onSearch('没有这样的饰品'));
  await wait(500);
  expect(badge).toHaveBeenCalledTimes(1);
});

test('a list that couldn’t be loaded doesn’t take the badge away', async () => {
  const badge = jest.fn();
  service.before(LIST, () => reply(null, 1, '繁忙'));
  renderScreen(<AwaitingDelivery refreshBadge={badge} />);
  await wait(500);
  service.before(LIST, undefined);
  expect(screen.getByText('繁忙')).toBeOnTheScreen();
  expect(badge).not.toHaveBeenCalled();
});

test.each([
  ['owner', 2],
  ['renter', 1],
] as const)('a lease whose hand-over waits for its %s opens as theirs', async (side, roleType) => {
  const lease = rentsToHandOver(world, me).find((each) => each[side] === me)!;
  const open = jest.spyOn(Router, 'push').mockImplementation();
  renderScreen(<AwaitingDelivery refreshBadge={jest.fn()} />);
  await wait(500);
  fireEvent.press(screen.getByText(serverTime(lease.orderedAt)));
  expect(open).toHaveBeenLastCalledWith('/OrderRentDetail', { orderId: lease.num, roleType, orderType: 5 });
});
