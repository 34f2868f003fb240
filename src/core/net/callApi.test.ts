import { reply, testService } from '@service/testService';
import { change, confirmed, post } from '@/core/contract';
import { callApi } from './callApi';

const stop = post<object, boolean>('Purchase/PurchaseStop');

test.each([
  [true, 'is done', confirmed(stop)],
  [null, 'is done', confirmed(stop)],
  [false, 'is refused', confirmed(stop)],
  [false, 'is done, where the answer doesn’t say whether it is', change(stop)],
])('a change that is answered with %j %s', async (answer, becomes, call) => {
  testService().before('Purchase/PurchaseStop', () => reply(answer));
  const end = callApi(call, {}).then(
    () => true,
    () => false,
  );
  expect(await end).toBe(becomes !== 'is refused');
});
