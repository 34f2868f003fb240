import { reply, testService } from '@service/testService';
import { change, post } from '@/core/contract';
import { callApi } from './callApi';

const open = change(post<object, boolean | null>('Furnace/PurchaseSupply'));

test.each([
  [true, 'is done', open],
  [null, 'is done', open],
  [false, 'is refused', open],
  [false, 'is done, where that is the new state', { ...open, isState: true }],
])('a change that is answered with %j %s', async (answer, becomes, call) => {
  testService().before('Furnace/PurchaseSupply', () => reply(answer));
  const end = callApi(call, {}).then(
    () => true,
    () => false,
  );
  expect(await end).toBe(becomes !== 'is refused');
});
