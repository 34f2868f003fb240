const CODE_LENGTH = 26;

/** A share code stands behind "PN：" or "PN:", an invitation to a team between "$#*" and "*#$". Anything else is none of our business. */
export function readCommand(text: string): { shareCode: string } | { teamCode: string } | undefined {
  const marker = ['PN：', 'PN:'].find((each) => text.includes(each));
  if (marker) {
    const shareCode = text.split(marker)[1]!.slice(0, CODE_LENGTH);
    return shareCode.length === CODE_LENGTH ? { shareCode } : undefined;
  }
  const teamCode = /\$#\*(.+?)\*#\$/s.exec(text)?.[1];
  return teamCode ? { teamCode } : undefined;
}
