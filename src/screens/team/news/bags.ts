import type { TextKey } from '@/core/i18n/texts';
import type { LuckBugInfo, TeamMessage } from './api';

export type BagState = 'won' | 'lost' | 'drawing' | 'joined' | 'open';

export const bagButtons: Record<BagState, TextKey> = {
  won: 'spb_won_prize',
  lost: 'spb_no_winning',
  drawing: 'spb_prize_draw',
  joined: 'spb_participated',
  open: 'spb_involved_now',
};

const isOpen = ({ Status }: Pick<LuckBugInfo, 'Status'>) => String(Status) === '1';

/** The time for taking part is over, and the winners aren't known yet. */
const isDue = ({ LotteryExpireHour, LotteryOverTime }: LuckBugInfo, now: number) =>
  LotteryExpireHour === 0 || (LotteryOverTime !== undefined && LotteryOverTime <= now / 1000);

export function bagStateOf(bag: LuckBugInfo, now = Date.now()): BagState {
  if (!isOpen(bag)) return bag.IsWin ? 'won' : 'lost';
  if (isDue(bag, now)) return 'drawing';
  return bag.IsAttend ? 'joined' : 'open';
}

/** Whether its time has run out since it was loaded: its result will come soon. */
export const isAwaited = (bag: LuckBugInfo | null | undefined, now = Date.now()): boolean =>
  !!bag && isOpen(bag) && bag.LotteryOverTime !== undefined && bag.LotteryOverTime <= now / 1000;

/** Fixes the moment of the draw, so that a countdown doesn't start anew when its row scrolls back. */
export const withDrawTime = (message: TeamMessage, now = Date.now()): TeamMessage =>
  message.LuckBugInfo && message.LuckBugInfo.LotteryExpireHour > 0
    ? {
        ...message,
        LuckBugInfo: {
          ...message.LuckBugInfo,
          LotteryOverTime: now / 1000 + message.LuckBugInfo.LotteryExpireHour,
        },
      }
    : message;

/** The server's words, in either language. */
const words = { bag: ['团队福利', 'Team gift'], leader: ['团长', 'Leader'], emoji: ['表情', 'Emoji'] } as const;
export const isWord = (kind: keyof typeof words, word: string, own: string): boolean =>
  word === own || (words[kind] as readonly string[]).includes(word);
