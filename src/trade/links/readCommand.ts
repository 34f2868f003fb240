import { session } from '@/core/login/session';
import { stored } from '@/core/store';

const CODE_LENGTH = 26;

type Command = { shareCode: string } | { teamCode: string };

/** Finds a share code behind "PN：" or "PN:", or a team code between "$#*" and "*#$". */
export function readCommand(text: string): Command | undefined {
  const marker = ['PN：', 'PN:'].find((each) => text.includes(each));
  if (marker) {
    const shareCode = text.split(marker)[1]!.slice(0, CODE_LENGTH);
    return shareCode.length === CODE_LENGTH ? { shareCode } : undefined;
  }
  const teamCode = /\$#\*(.+?)\*#\$/s.exec(text)?.[1];
  return teamCode ? { teamCode } : undefined;
}

/** More than a user makes before the oldest has left the clipboard. */
const KEPT = 20;

/** Remembers a share code that was made for the user. An earlier one may still be on the clipboard, for a friend. */
export function keepOwnCode(code: string): void {
  const earlier = stored.get('UserShareCodeKey')?.split(' ') ?? [];
  stored.set('UserShareCodeKey', [code, ...earlier].slice(0, KEPT).join(' '));
}

/** What the user has copied for a friend: it stays on the clipboard, and isn't offered to the user. */
export const isOwnCommand = (command: Command): boolean =>
  'teamCode' in command
    ? command.teamCode === session.user?.SpbInfo?.ShareCode
    : !!stored.get('UserShareCodeKey')?.split(' ').includes(command.shareCode);
