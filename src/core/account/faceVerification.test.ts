import { reply, testService } from '@service/testService';
import { getFaceResult } from '@/core/api/face';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { confirmFaceCheck, hasPassed, passFaceCheck, reasonOf } from './faceVerification';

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

test('whoever can’t be checked here learns where they can', async () => {
  const say = jest.spyOn(ToastUtil, 'showLongText');
  await expect(passFaceCheck({ IsFace: true, Params: 'certificate' })).rejects.toMatchObject({ shown: true });
  expect(say).toHaveBeenCalledWith(t('only_in_app'));
});

test('a lost response costs nobody the face check', async () => {
  jest.useFakeTimers();
  service.before(getFaceResult.path, () => reply(true));
  service.loseAnswer(getFaceResult.path);
  const result = confirmFaceCheck();
  await jest.advanceTimersByTimeAsync(2500);
  await expect(result).resolves.toBe(true);
  jest.useRealTimers();
});
