import type { SteamAccount } from '@/core/api/steam';
import type { TextKey } from '@/core/i18n/texts';

/** The problem of an account, if it has one. Without a Steam login, no other problem can be found. */
export function stateText({ SteamCookies, steamAccountStatus }: SteamAccount): TextKey | undefined {
  if (!SteamCookies) return 'mine_login_status_invalid';
  if (steamAccountStatus === 2) return 'zel_trade_abnormal';
  return steamAccountStatus === 3 ? 'zel_trade_pending' : undefined;
}

export const pictureOf = ({ Img, Avatar }: SteamAccount): string => Img || Avatar || '';

/** The rows after one of them was moved. */
export function moved<Row>(rows: readonly Row[], from: number, to: number): Row[] {
  const others = rows.filter((_row, place) => place !== from);
  return [...others.slice(0, to), rows[from]!, ...others.slice(to)];
}
