import { act, renderHook } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { TestScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { getExclusiveContact } from '../api';
import { useExclusiveContact } from './ExclusiveContact';

const service = testService();

test.each([false, true])('the contact’s page opens only while the user is still there (gone: %s)', async (isGone) => {
  signIn(service.world.userByPhone(demoPhone).id);
  let answer = () => {};
  const answered = new Promise((resolve) => (answer = () => resolve(reply(['https://service.local/contact']))));
  service.before(getExclusiveContact.path, () => answered);
  const { result } = renderHook(useExclusiveContact, { wrapper: TestScreen });
  const opening = result.current.open().catch(() => undefined);
  const key = jest.spyOn(Router, 'getCurrentKey');
  if (isGone) key.mockReturnValue('/Elsewhere');
  await act(async () => {
    answer();
    await opening;
  });
  key.mockRestore();
  expect(!!result.current.frame).toBe(!isGone);
});
