import { reply, testService } from '@service/testService';
import { getFaceResult } from '@/core/api/face';
import { confirmFaceCheck, hasPassed, reasonOf } from './faceVerification';

const service = testService();

test.each([
  ['{"code":"1000"}', true],
  [{ code: 1000 }, true],
  [{ code: '1003' }, false],
  ['not JSON', false],
  [undefined, false],
])('the outcome %j counts as passed: %s', (outcome, passes) => expect(hasPassed(outcome)).toBe(passes));

test.each([
  ['a plain text', new Error('no camera'), 'no camera'],
  ['JSON, as Android has it', { message: '{"retMessageSub":"no camera"}' }, 'no camera'],
  ['nothing', undefined, ''],
])('why a check failed: %s', (_name, error, reason) => expect(reasonOf(error)).toBe(reason));

test('a lost response costs nobody the face check', async () => {
  jest.useFakeTimers();
  service.before(getFaceResult.path, () => reply(true));
  service.loseAnswer(getFaceResult.path);
  const result = confirmFaceCheck();
  await jest.advanceTimersByTimeAsync(2500);
  await expect(result).resolves.toBe(true);
  jest.useRealTimers();
});
