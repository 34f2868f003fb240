import { renderHook, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { changeOnce } from '@/core/contract';
import { t } from '@/core/i18n/texts';
import { ToastUtil, useToasts } from '@/core/ToastUtil';
import { callApi, Failure } from './callApi';
import { noResponse } from './FetchManager';

const service = testService();
const lost = () => {
  throw new TypeError('Network request failed');
};

const formOf = (path: string) => changeOnce<{ name: string }, unknown>(`POST ${path}`);
// @ts-expect-error -- The compiler asks for the way out.
void (() => callApi(formOf('Test/Save'), { name: '1' }));

test('a refund without an answer holds up the same refund, and no other', async () => {
  const refund = changeOnce<{ num: string; money: number }, unknown>('POST UserFundManage/Refund', {
    identifiedBy: ['num'],
  });
  const answers: (() => void)[] = [];
  service.before(
    refund.path,
    () => new Promise<ReturnType<typeof reply>>((resolve) => answers.push(() => resolve(reply(true)))),
  );
  const send = (num: string, money: number) => callApi(refund, { num, money }, { ifUnanswered: jest.fn() });
  const first = send('one', 1);
  await expect(send('one', 2)).rejects.toThrow();
  expect(service.count(refund.path)).toBe(1);
  const other = send('other', 1);
  await waitFor(() => expect(answers).toHaveLength(2));
  answers.forEach((each) => each());
  expect(await Promise.all([first, other])).toEqual([true, true]);
});

test('what is saved under the same name afterwards is sent, too', async () => {
  const save = formOf('Test/Save');
  const saved: string[] = [];
  const leave = jest.fn();
  const send = (name: string, end: 'answered' | 'lost' | 'lostBefore') => {
    service.before(save.path, () => {
      if (end !== 'lostBefore') saved.push(name);
      return end === 'answered' ? reply(true) : lost();
    });
    const hasArrived = async () => saved.length > 0;
    return callApi(save, { name }, { ifUnanswered: leave, hasArrived }).catch(() => undefined);
  };
  await send('1', 'lostBefore');
  expect(leave).not.toHaveBeenCalled();
  await send('1', 'answered');
  await send('2', 'answered');
  expect(leave).not.toHaveBeenCalled();
  ToastUtil.hideAllTips();
  await send('3', 'lost');
  expect(leave).toHaveBeenCalledTimes(1);
  expect(renderHook(useToasts).result.current.map(({ content }) => content)).toEqual([t('spb_successful_operation')]);
  await send('4', 'answered');
  expect(saved).toEqual(['1', '2', '3', '4']);
});

test('a server that doesn’t say whether a request has arrived holds its form for seconds only', async () => {
  const slow = formOf('Test/Slow');
  service.before(slow.path, lost);
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  const ended = jest.fn();
  const hasArrived = () => new Promise(() => undefined);
  callApi(slow, { name: '1' }, { ifUnanswered: jest.fn(), hasArrived }).catch(ended);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(ended).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('what may have arrived isn’t sent again while the connection is lost', async () => {
  const send = formOf('Test/Send');
  service.before(send.path, lost);
  const hasArrived = jest.fn((): Promise<unknown> => Promise.reject(new Failure(noResponse())));
  const leave = jest.fn();
  const tap = () => callApi(send, { name: '1' }, { ifUnanswered: leave, hasArrived }).catch(({ shown }) => shown);
  await tap();
  expect(await tap()).toBe(false);
  hasArrived.mockResolvedValueOnce(true);
  await tap();
  expect(service.count(send.path)).toBe(1);
  expect(leave).toHaveBeenCalledTimes(1);
});
