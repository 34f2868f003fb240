import { waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { getPnCode } from '@/core/api/sharing';
import { pause } from '@/core/helpers/pause';
import { Router } from '@/core/navigation/router';
import { copyPrivateLink } from './privateLink';
import type { Goods } from './useGoods';

const mockCopied = jest.fn();
jest.mock('@/platform/clipboard', () => ({
  copyText: async (text: Promise<string>) => {
    mockCopied(await text);
    return true;
  },
}));

test.each([
  ['the link that was asked for last', ['1', '2'], [1, 0], '2'],
  ['a link whose listing the user has left meanwhile', ['1'], [0], '1'],
])('copies %s', async (_what, nums, order, copied) => {
  mockCopied.mockClear();
  const service = testService();
  const answers: (() => void)[] = [];
  service.before(getPnCode.path, async ({ sent }) => {
    await new Promise<void>((resolve) => answers.push(resolve));
    return reply({ PnCode: `code of ${(sent as { CodeWord: string }).CodeWord}` });
  });
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/GoodsDetail');
  const copies = Promise.allSettled(
    nums.map((word) => copyPrivateLink({ listing: { IsSecret: true }, code: { type: 0, word }, game: '730' } as Goods)),
  );
  await waitFor(() => expect(answers).toHaveLength(nums.length));
  front.mockReturnValue('/Home');
  for (const at of order) {
    answers[at]!();
    await pause(100);
  }
  await copies;
  expect(mockCopied.mock.calls).toEqual([[expect.stringContaining(`code of ${copied}`)]]);
});
