import { reply, testService } from '@service/testService';
import { post } from '@/core/contract';
import { carryOut } from './movements';

test.each([
  [true, true],
  [null, true],
  [false, false],
])('a success with %j counts as done: %j', async (answer, isDone) => {
  testService().before('Furnace/PurchaseSupply', () => reply(answer));
  const end = carryOut(post<object, boolean>('Furnace/PurchaseSupply'), {}).then(
    () => true,
    () => false,
  );
  expect(await end).toBe(isDone);
});
