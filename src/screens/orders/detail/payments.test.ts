import { reply, testService } from '@service/testService';
import { TradeType, type OrderRecord } from '@/core/api/orders';
import type { SteamAccount } from '@/core/api/steam';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { payOrder } from './payments';

const service = testService();

test('the deposit of a pre-sale is paid without a fee where the server names none', async () => {
  service.before('ReSellGoods/ChackUserPreSaleLimit', () => reply(true));
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const order = { OrderNo: '1', TradeType: TradeType.preSale, Bond: 100, TransFee: null } as unknown as OrderRecord;
  await payOrder(frontPage(), order);
  expect(navigate.mock.lastCall![1]).toMatchObject({ type: 7, money: '100.00', deposit: 100 });
});

test('a pre-sale that is paid later goes to the account that it was ordered for', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const [ordered, usual] = ['1', '2'].map((SteamId) => ({ SteamId, NickName: '' })) as [SteamAccount, SteamAccount];
  stored.set('STEAMINFOLIST', [usual, ordered]);
  stored.set('RECEIVEGOODSSTEAMINFO', usual);
  const order = { OrderNo: '1', TradeType: TradeType.preSale, IsFullPayment: true, BuyerSteamID: '1' };
  await payOrder(frontPage(), order as OrderRecord);
  expect(navigate.mock.lastCall![1]).toMatchObject({ type: 11, receiver: ordered });
});
