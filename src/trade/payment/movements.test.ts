import { reply, testService } from '@service/testService';
import { change, post } from '@/core/contract';
import { moveFunds } from './movements';

test('a refund without an answer holds up the same refund, and no other', async () => {
  const service = testService();
  const answers: (() => void)[] = [];
  const answer = () => new Promise<ReturnType<typeof reply>>((resolve) => answers.push(() => resolve(reply(true))));
  service.before('UserFundManage/Refund', answer);
  const refund = (of: string) => moveFunds(change(post<object, boolean>('UserFundManage/Refund')), {}, { of });
  const first = refund('one');
  await expect(refund('one')).rejects.toThrow();
  expect(service.count('UserFundManage/Refund')).toBe(1);
  const other = refund('other');
  expect(service.count('UserFundManage/Refund')).toBe(2);
  answers.forEach((each) => each());
  expect(await Promise.all([first, other])).toEqual([true, true]);
});
