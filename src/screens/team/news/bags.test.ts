import type { LuckBugInfo, TeamMessage } from './api';
import { bagStateOf, isAwaited, withDrawTime } from './bags';

const now = 1_000_000;
const bag = (more: Partial<LuckBugInfo>) =>
  ({ Status: '1', LotteryExpireHour: 60, LotteryOverTime: 1060, ...more }) as LuckBugInfo;

test.each([
  ['won', { Status: '2', IsWin: true }],
  ['lost', { Status: 2 }],
  ['drawing', { LotteryExpireHour: 0, LotteryOverTime: undefined }],
  ['drawing', { LotteryOverTime: 999, IsAttend: true }],
  ['joined', { IsAttend: true }],
  ['open', {}],
])('%s: %j', (expected, more) => {
  expect(bagStateOf(bag(more), now)).toBe(expected);
});

test('a draw that was due from the start isn’t waited for; one that runs out is', () => {
  const load = (LotteryExpireHour: number) =>
    withDrawTime({ LuckBugInfo: bag({ LotteryExpireHour, LotteryOverTime: undefined }) } as TeamMessage, now)
      .LuckBugInfo;
  expect(isAwaited(load(0), now + 5000)).toBe(false);
  expect(isAwaited(load(4), now + 3000)).toBe(false);
  expect(isAwaited(load(4), now + 5000)).toBe(true);
});
