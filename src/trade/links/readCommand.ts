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

/** How many own codes are remembered: more than a user creates while an old one is still on the clipboard. */
const KEPT = 20;

/**
 * Remembers a share code that was created for the user. The clipboard may still hold an earlier one, which was copied
 * for a friend.
 */
export function keepOwnCode(code: string): void {
  const earlier = stored.get('UserShareCodeKey')?.split(' ') ?? [];
  stored.set('UserShareCodeKey', [code, ...earlier].slice(0, KEPT).join(' '));
}

/** Whether the user has copied this code for a friend. It stays on the clipboard, and isn't offered to the user. */
export const isOwnCommand = (command: Command): boolean =>
  'teamCode' in command
    ? command.teamCode === session.user?.SpbInfo?.ShareCode
    : !!stored.get('UserShareCodeKey')?.split(' ').includes(command.shareCode);
