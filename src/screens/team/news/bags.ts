import { gradient } from '@/components/layout/GradientView';
import type { TextKey } from '@/core/i18n/texts';
import type { Timed } from '@/core/net/pagedList';
import type { InteractiveMessage, LuckBugInfo, NewsGoods, TeamMessage } from './api';

/** The background of lucky bags and of the buttons that open them. */
export const bagFill = gradient('linear-gradient(90deg, #C9560F, #BF4420)');

/** `drawing`: users can no longer take part, and the result isn't known yet. */
type BagState = 'won' | 'lost' | 'drawing' | 'joined' | 'open';

export const bagButtons: Record<BagState, TextKey> = {
  won: 'spb_won_prize',
  lost: 'spb_no_winning',
  drawing: 'spb_prize_draw',
  joined: 'spb_participated',
  open: 'spb_involved_now',
};

export function bagStateOf(bag: LuckBugInfo, now = Date.now()): BagState {
  if (bag.Status !== 1) return bag.IsWin ? 'won' : 'lost';
  if (bag.LotteryOverTime !== undefined && bag.LotteryOverTime <= now / 1000) return 'drawing';
  return bag.IsAttend ? 'joined' : 'open';
}

/** Adds the time of the draw, so that a countdown doesn't restart when its row is mounted again. */
export function withTimes(message: TeamMessage, answeredAt = Date.now()): Timed<TeamMessage> {
  const { LuckBugInfo: bag, InteractiveMessages = null } = message;
  const left = bag?.LotteryExpireHour ?? -1;
  const LotteryOverTime = left < 0 ? undefined : answeredAt / 1000 + left;
  // Sets the list even if it is missing: the message replaces an earlier one that may have had reactions.
  return { ...message, InteractiveMessages, answeredAt, ...(bag && { LuckBugInfo: { ...bag, LotteryOverTime } }) };
}

/** The words that the server uses for these types, in both languages. */
const words = { bag: ['团队福利', 'Team gift'], leader: ['团长', 'Leader'], emoji: ['表情', 'Emoji'] } as const;
export const isWord = (kind: keyof typeof words, word: string, own: string): boolean =>
  word === own || (words[kind] as readonly string[]).includes(word);

/** The item that a member has listed or shared. The other record may be present but empty. */
export const goodsOf = ({ GoodsInfo, OrdersInfo }: TeamMessage): NewsGoods | undefined =>
  [GoodsInfo, OrdersInfo].find((goods) => goods?.GoodsName || goods?.AssetInfo) ?? undefined;

/** The lucky bag of a message. If the type is in an unknown language, a message without an item counts as one. */
export const bagOf = (message: TeamMessage, own: string): LuckBugInfo | undefined =>
  isWord('bag', message.MessageType, own) || !goodsOf(message) ? (message.LuckBugInfo ?? undefined) : undefined;

/** Whether a reaction is an emoji. The other kind, a quick reply, has an id. */
export const isEmoji = (
  { MessageType, Id, CharInfoConfig }: Pick<InteractiveMessage, 'MessageType' | 'Id' | 'CharInfoConfig'>,
  own: string,
): boolean => isWord('emoji', MessageType, own) || !(Id || CharInfoConfig?.CharID);
