import { act, fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { toDeliver } from '@service/trade/orders/orders';
import { rentsToDeliver, whoseRentTurn } from '@service/trade/leases/leases';
import { demoPhone } from '@service/world';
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
  const leases = rentsToDeliver(world, me).filter((lease) => whoseRentTurn(lease) === me);
  expect(badge.mock.calls).toEqual([[toDeliver(world, me).length + leases.length]]);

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
