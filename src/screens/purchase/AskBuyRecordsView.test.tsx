import { screen } from '@testing-library/react-native';
import { userRecord } from '@service/areas/mine/user';
import { reply, testService } from '@service/testService';
import { ordersOf } from '@service/trade/orders/orders';
import { demoPhone } from '@service/world';
import { TradeType } from '@/core/api/orders';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { AskBuyRecordsView } from './AskBuyRecordsView';
import { signIn } from '@/testing/signIn';

const service = testService();
const LIST = 'Order/GetMyOrdersList';

test('guests find the login in place of records, and users their records, also without a Steam account', async () => {
  stored.set('LanguageAutoKey', false);
  service.before('SteamUser/QuerySteamAccountList', () => reply([]));
  service.before(LIST, () => reply(null));
  const { unmount } = renderScreen(<AskBuyRecordsView />);
  await screen.findByText('登录');
  expect(service.count(LIST)).toBe(0);
  unmount();
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { USERINFO: userRecord(service.world, user) });
  renderScreen(<AskBuyRecordsView />);
  await screen.findByText('求购被供应后，订单会显示在这里');
  expect(service.count(LIST)).toBe(1);
});

test('a record names the Steam account that the item comes from', async () => {
  service.before(LIST, undefined);
  const { world } = service;
  const user = world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false, USERINFO: userRecord(world, user) });
  const order = [...ordersOf(world).values()].find(({ buyer }) => buyer === user)!;
  order.tradeType = TradeType.supply;
  order.from.name = 'Seller on Steam';
  renderScreen(<AskBuyRecordsView />);
  expect(await screen.findByText('Seller on Steam')).toBeTruthy();
});
