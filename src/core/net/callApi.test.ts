import { reply, testService } from '@service/testService';
import { change, confirmed, post } from '@/core/contract';
import { callApi } from './callApi';

const supply = post<object, boolean>('Furnace/PurchaseSupply');

test.each([
  [true, 'is done', confirmed(supply)],
  [null, 'is done', confirmed(supply)],
  [false, 'is refused', confirmed(supply)],
  [false, 'is done, where the answer doesn’t say whether it is', change(supply)],
])('a change that is answered with %j %s', async (answer, becomes, call) => {
  testService().before('Furnace/PurchaseSupply', () => reply(answer));
  const end = callApi(call, {}).then(
    () => true,
    () => false,
  );
  expect(await end).toBe(becomes !== 'is refused');
});
