import type { InteractiveMessage, LuckBugInfo, TeamMessage } from './api';
import { bagOf, bagStateOf, isEmoji, withTimes } from './bags';

const now = 1_000_000;
const bag = (more: Partial<LuckBugInfo>) =>
  ({ Status: 1, LotteryExpireHour: 60, LotteryOverTime: 1060, ...more }) as LuckBugInfo;

test.each([
  ['won', { Status: 2, IsWin: true }],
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

test.each([null, undefined, -1])('a bag without a countdown (%j) can be joined', (LotteryExpireHour) => {
  const message = { LuckBugInfo: { Status: 1, LotteryExpireHour } } as TeamMessage;
  expect(bagStateOf(withTimes(message, now).LuckBugInfo!, now)).toBe('open');
});

test.each<[what: string, message: object, hasBag: boolean]>([
  ['by its word', { MessageType: '团队福利' }, true],
  ['by what it brings, in words of another language', { MessageType: 'Welfare', GoodsInfo: {} }, true],
  ['not where something was listed', { MessageType: 'Listed', GoodsInfo: { GoodsName: 'AK-47' } }, false],
])('a lucky bag is known %s', (_what, message, hasBag) => {
  expect(!!bagOf({ LuckBugInfo: bag({}), ...message } as TeamMessage, 'Team gift')).toBe(hasBag);
});

test.each([
  [{ MessageType: 'Expression' }, true],
  [{ MessageType: 'Words', CharInfoConfig: { CharID: '3' } }, false],
])('%j is an emoji: %s', (reaction, expected) => {
  expect(isEmoji(reaction as InteractiveMessage, 'Emoji')).toBe(expected);
});
