import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { isLet, rentOrdersOf } from '@service/trade/leases/leases';
import { demoPhone } from '@service/world';
import { callApi } from '@/core/net/callApi';
import { latestReload, reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { getSubletSettings, saveSubletSettings } from '../api';
import SubletChangePrice from './SubletChangePrice';

test('the owner changes on which terms an item may be let on that is with its renter', async () => {
  const { world } = testService();
  const user = world.userByPhone(demoPhone);
  stored.change({ TokenKey: makeToken('access', user.id) });
  const lease = [...rentOrdersOf(world).values()].find((order) => order.owner === user && isLet(order))!;
  const read = async () => (await callApi(getSubletSettings, [lease.num]))![0]!;

  const terms = { ...(await read()), SupportSublet: 1, SubletRentPrice: '1.50', SubletLongRentPrice: '1.20' };
  const { LongRentDay: _, ...changed } = terms;
  expect(await callApi(saveSubletSettings, { Goods: [changed] })).toBe(true);
  const { SupportSublet, SubletRentPrice, SubletLongRentPrice } = await read();
  // Servers send prices as numbers, and as texts.
  expect([SupportSublet, Number(SubletRentPrice), Number(SubletLongRentPrice)]).toEqual([1, 1.5, 1.2]);
});

test('one tap turns a setting on, also one that comes as text or not at all', async () => {
  const service = testService();
  stored.change({ TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id), LanguageAutoKey: false });
  const prices = { SubletRentPrice: 1.5, SubletLongRentPrice: 1.2, SubletDeposits: 9 };
  service.before('Rent/QuerySelfRentGoodsDetail', () => reply([{ GoodsNum: '1', SupportSublet: '0', ...prices }]));
  const editData = [{ GoodsNum: '1', GoodsName: 'AK-47' }];
  renderScreen(<SubletChangePrice />, { name: '/SubletChangePrice', params: { editData } });
  fireEvent(await screen.findByRole('switch'), 'press');
  fireEvent.press(screen.getByRole('checkbox'));
  fireEvent.changeText(screen.getByLabelText('短租价格'), '2.');
  fireEvent.press(screen.getByRole('button', { name: '确认改价' }), { nativeEvent: {} });
  await waitFor(() => expect(service.count('SteamUserProfile/EditSubletParams')).toBe(1));
  const { sent } = service.seen.find(({ path }) => path === 'SteamUserProfile/EditSubletParams')!;
  expect(sent).toMatchObject({ Goods: [{ SupportSublet: 1, SubletSellerFreeRentDay: 1, SubletRentPrice: '2' }] });
});

test('typed rents stay when a reload finds that the item can’t be let on any more', async () => {
  const service = testService();
  stored.change({ TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id), LanguageAutoKey: false });
  service.before('Rent/QuerySelfRentGoodsDetail', () => reply([{ GoodsNum: '1', SupportSublet: 1 }]));
  renderScreen(<SubletChangePrice />, { name: '/SubletChangePrice', params: { editData: [{ GoodsNum: '1' }] } });
  fireEvent.changeText(await screen.findByLabelText('短租价格'), '7.5');
  service.before('Rent/QuerySelfRentGoodsDetail', () => reply(null, 3002, '该租赁单已结束'));
  await act(async () => {
    reload();
    await latestReload();
  });
  expect(screen.getByDisplayValue('7.5')).toBeOnTheScreen();
});
