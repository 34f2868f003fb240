import { gradient } from '@/components/layout/GradientView';
import type { TextKey } from '@/core/i18n/texts';
import type { Timed } from '@/core/net/pagedList';
import type { InteractiveMessage, LuckBugInfo, NewsGoods, TeamMessage } from './api';

/** The ground of bags, and of what leads to them. */
export const bagFill = gradient('linear-gradient(90deg, #C9560F, #BF4420)');

/** `drawing`: the time for taking part is over, and the result is on its way. */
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

/** Fixes the moment of the draw, so that a countdown doesn't start anew when its row scrolls back. */
export function withTimes(message: TeamMessage, answeredAt = Date.now()): Timed<TeamMessage> {
  const { LuckBugInfo: bag, InteractiveMessages = null } = message;
  const left = bag?.LotteryExpireHour ?? -1;
  const LotteryOverTime = left < 0 ? undefined : answeredAt / 1000 + left;
  // Without the list, the message has no reactions any more: it takes the place of an earlier one that had some.
  return { ...message, InteractiveMessages, answeredAt, ...(bag && { LuckBugInfo: { ...bag, LotteryOverTime } }) };
}

/** The server's words, in either language. */
const words = { bag: ['团队福利', 'Team gift'], leader: ['团长', 'Leader'], emoji: ['表情', 'Emoji'] } as const;
export const isWord = (kind: keyof typeof words, word: string, own: string): boolean =>
  word === own || (words[kind] as readonly string[]).includes(word);

/** What a member has listed or shared. The other record may come empty. */
export const goodsOf = ({ GoodsInfo, OrdersInfo }: TeamMessage): NewsGoods | undefined =>
  [GoodsInfo, OrdersInfo].find((goods) => goods?.GoodsName || goods?.AssetInfo) ?? undefined;

/** The lucky bag of a message. In a language whose word for it isn't known here, it is what comes without goods. */
export const bagOf = (message: TeamMessage, own: string): LuckBugInfo | undefined =>
  isWord('bag', message.MessageType, own) || !goodsOf(message) ? (message.LuckBugInfo ?? undefined) : undefined;

/** Whether a reaction is an emoji: the other kind, a quick reply, has an id. */
export const isEmoji = (
  { MessageType, Id, CharInfoConfig }: Pick<InteractiveMessage, 'MessageType' | 'Id' | 'CharInfoConfig'>,
  own: string,
): boolean => isWord('emoji', MessageType, own) || !(Id || CharInfoConfig?.CharID);
