import { callApi } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { owesPenalty } from '@/core/api/integrity';

/**
 * Who owes a penalty must pay it before he uses the app. What the server last said is kept with the user, so that it
 * holds at the next start; the shell's alert follows it.
 */
export const penaltyManager = {
  /** Asks the server whether a penalty is open. */
  async requestPenaltyStatus(): Promise<boolean> {
    if (!stored.get('RefreshTokenKey')) return false;
    const owes = await callApi(owesPenalty, undefined, { quiet: true });
    if ((stored.get('penalty_visible') ?? false) !== owes) stored.set('penalty_visible', owes);
    return owes;
  },
  /** The penalty is paid. */
  hidePenalty: (): void => stored.remove('penalty_visible'),
};
