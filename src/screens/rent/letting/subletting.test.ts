import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { isLet, rentOrdersOf } from '@service/trade/leases/leases';
import { demoPhone } from '@service/world';
import { callApi } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { getSubletSettings, saveSubletSettings } from '../api';

test('the owner changes on which terms an item may be let on that is with its renter', async () => {
  const { world } = testService();
  const user = world.userByPhone(demoPhone);
  stored.change({ TokenKey: makeToken('access', user.id) });
  const lease = [...rentOrdersOf(world).values()].find((order) => order.owner === user && isLet(order))!;
  const read = async () => (await callApi(getSubletSettings, [lease.num]))![0]!;

  const terms = { ...(await read()), SupportSublet: 1, SubletRentPrice: '1.50', SubletLongRentPrice: '1.20' };
  expect(await callApi(saveSubletSettings, { Goods: [terms] })).toBe(true);
  const { SupportSublet, SubletRentPrice, SubletLongRentPrice } = await read();
  // Servers send prices as numbers, and as texts.
  expect([SupportSublet, Number(SubletRentPrice), Number(SubletLongRentPrice)]).toEqual([1, 1.5, 1.2]);
});
