const CODE_LENGTH = 26;

/** Finds a share code behind "PN：" or "PN:", or a team code between "$#*" and "*#$". */
export function readCommand(text: string): { shareCode: string } | { teamCode: string } | undefined {
  const marker = ['PN：', 'PN:'].find((each) => text.includes(each));
  if (marker) {
    const shareCode = text.split(marker)[1]!.slice(0, CODE_LENGTH);
    return shareCode.length === CODE_LENGTH ? { shareCode } : undefined;
  }
  const teamCode = /\$#\*(.+?)\*#\$/s.exec(text)?.[1];
  return teamCode ? { teamCode } : undefined;
}
