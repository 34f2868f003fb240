import { renderHook, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { getPnCode } from '@/core/api/sharing';
import { pause } from '@/core/helpers/pause';
import { Router } from '@/core/navigation/router';
import { useSubject } from '@/core/navigation/subject';
import { TestScreen } from '@/testing/renderScreen';
import { copyPrivateLink } from './privateLink';
import type { Goods } from './useGoods';

const mockCopied = jest.fn();
jest.mock('@/platform/clipboard', () => ({
  copyText: async (text: Promise<string>) => {
    mockCopied(await text);
    return true;
  },
}));

test('the link of a private listing that was swiped away doesn’t take the place of the next one’s', async () => {
  const service = testService();
  const answers: (() => void)[] = [];
  service.before(getPnCode.path, async ({ sent }) => {
    await new Promise<void>((resolve) => answers.push(resolve));
    return reply({ PnCode: `code of ${(sent as { CodeWord: string }).CodeWord}` });
  });
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const { rerender } = renderHook(({ num }: { num: string }) => useSubject(num), {
    wrapper: TestScreen,
    initialProps: { num: '1' },
  });
  const copies = ['1', '2'].map((num) => {
    rerender({ num });
    return copyPrivateLink({ listing: { IsSecret: true }, code: { type: 0, word: num }, game: '730' } as Goods);
  });
  await waitFor(() => expect(answers).toHaveLength(2));
  answers[1]!();
  await pause(100);
  answers[0]!();
  await Promise.allSettled(copies);
  expect(mockCopied.mock.calls).toEqual([[expect.stringContaining('code of 2')]]);
});
