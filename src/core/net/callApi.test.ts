import { reply, testService } from '@service/testService';
import { change } from '@/core/contract';
import { callApi } from './callApi';

const stop = change<object, boolean>('POST Purchase/PurchaseStop');
const confirmed = change<object, boolean>('POST Purchase/PurchaseStop', { failsIf: 'false' });

test.each([
  [true, true, confirmed],
  [null, true, confirmed],
  [false, 'refused', confirmed],
  [false, false, stop],
])('a change that is answered with %j ends with %j', async (answer, becomes, call) => {
  testService().before('Purchase/PurchaseStop', () => reply(answer));
  expect(await callApi(call, {}).catch(() => 'refused')).toBe(becomes);
});
