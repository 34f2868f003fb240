import type { LuckBugInfo, TeamMessage } from './api';
import { bagStateOf, withTimes } from './bags';

const now = 1_000_000;
const bag = (more: Partial<LuckBugInfo>) =>
  ({ Status: '1', LotteryExpireHour: 60, LotteryOverTime: 1060, ...more }) as LuckBugInfo;

test.each([
  ['won', { Status: '2', IsWin: true }],
  ['lost', { Status: 2 }],
  ['drawing', { LotteryOverTime: 999, IsAttend: true }],
  ['joined', { IsAttend: true }],
  ['open', {}],
])('%s: %j', (expected, more) => {
  expect(bagStateOf(bag(more), now)).toBe(expected);
});

test.each([
  [0, 0],
  [4, 5000],
])('a bag that was loaded %i s before its draw is being drawn after that, until the result is there', (left, later) => {
  const message = { LuckBugInfo: bag({ LotteryExpireHour: left, LotteryOverTime: undefined }) } as TeamMessage;
  const loaded = withTimes(message, now).LuckBugInfo!;
  expect(bagStateOf(loaded, now + later)).toBe('drawing');
  expect(bagStateOf({ ...loaded, Status: 2 }, now + later)).toBe('lost');
});
