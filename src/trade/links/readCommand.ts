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

/** What the user has copied for a friend: it stays on the clipboard, and isn't offered to the user. */
export const isOwnCommand = (command: Command): boolean =>
  'teamCode' in command
    ? command.teamCode === session.user?.SpbInfo?.ShareCode
    : command.shareCode === stored.get('UserShareCodeKey');
