import { callApi } from '@/core/net/callApi';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { owesPenalty } from '@/core/api/integrity';

/**
 * A user who owes a penalty must pay it before using the app. The last response is stored, so the alert shows at the next start, too.
 */
export const penaltyManager = {
  /** Loads and stores whether the user owes a penalty. */
  async requestPenaltyStatus(): Promise<boolean> {
    if (!session.isSignedIn) return false;
    const owes = !!(await callApi(owesPenalty, undefined, { quiet: true }));
    if ((stored.get('penalty_visible') ?? false) !== owes) stored.set('penalty_visible', owes);
    return owes;
  },
  /** Call it when the penalty is paid. */
  hidePenalty: (): void => stored.remove('penalty_visible'),
};
