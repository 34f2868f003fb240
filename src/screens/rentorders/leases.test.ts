import { reply, testService } from '@service/testService';
import type { RentOrderRecord } from '@/core/api/rentOrders';
import { leases } from './leases';

test('news of a lease keep their time when the call for times names none', async () => {
  const service = testService();
  service.before('Rent/CheckOrderStatus', () => reply([{ OrderId: '1', Status: 2, ExceptionTime: 3600 }]));
  service.before('Order/QueryOrderExpiration', () => reply([{ OrderId: '1', ExceptionTime: null }]));
  const news = await leases.latest!({ OrderId: '1' } as RentOrderRecord);
  expect(news).toMatchObject({ Status: 2, ExceptionTime: 3600 });
});
