import { reply, testService } from '@service/testService';
import { TradeType, type OrderRecord } from '@/core/api/orders';
import { Router } from '@/core/navigation/router';
import { payOrder } from './payments';

const service = testService();

test('the deposit of a pre-sale is paid without a fee where the server names none', async () => {
  service.before('ReSellGoods/ChackUserPreSaleLimit', () => reply(true));
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const order = { OrderNo: '1', TradeType: TradeType.preSale, Bond: 100, TransFee: null } as unknown as OrderRecord;
  await payOrder(order);
  expect(navigate.mock.lastCall![1]).toMatchObject({ type: 7, money: '100.00', deposit: 100 });
});
