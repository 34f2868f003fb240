import { reply, testService } from '@service/testService';
import type { PurchaseTerms } from '../api';
import { publishOrEdit } from './publishing';

const service = testService();

test('after an empty answer the request may be out, and binds money', async () => {
  service.before('Purchase/PurchasePublishNew', () => reply(null));
  const terms = { PresettingGoodsId: '1', UnitPrice: '1', Count: '1', IsFreePay: false } as PurchaseTerms;
  await expect(publishOrEdit(terms)).rejects.toMatchObject({ isUnsure: true });
});
