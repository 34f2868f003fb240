import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';

/** Before what needs a Steam account: without one it asks the user to bind one, and says true. */
export function checkSteamInfoAndNavigateToTipBindSteam(): boolean {
  if (stored.get('STEAMINFO')?.SteamId) return false;
  Router.push('/TipBindSteam', { errorCode: '900101' });
  return true;
}
