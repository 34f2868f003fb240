import { reply, testService } from '@service/testService';
import { change, confirmed, post } from '@/core/contract';
import { callApi } from './callApi';

const stop = post<object, boolean>('Purchase/PurchaseStop');

test.each([
  [true, true, confirmed(stop)],
  [null, true, confirmed(stop)],
  [false, 'refused', confirmed(stop)],
  [false, false, change(stop)],
])('a change that is answered with %j ends with %j', async (answer, becomes, call) => {
  testService().before('Purchase/PurchaseStop', () => reply(answer));
  expect(await callApi(call, {}).catch(() => 'refused')).toBe(becomes);
});
