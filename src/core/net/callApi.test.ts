import { reply, testService } from '@service/testService';
import { stopPurchase } from '@/core/api/purchases';
import { callApi } from './callApi';

const stop = { ...stopPurchase, failsIf: undefined };

test.each([
  [true, true, stopPurchase],
  [null, 'refused', stopPurchase],
  [false, 'refused', stopPurchase],
  [null, null, stop],
  [false, false, stop],
])('a change that is answered with %j ends with %j', async (answer, becomes, call) => {
  testService().before('Purchase/PurchaseStop', () => reply(answer));
  expect(await callApi(call, { Id: '1' }).catch(() => 'refused')).toBe(becomes);
});
