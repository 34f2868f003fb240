import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import { stored } from '@/core/store';
import type { OpenPage } from '@/core/navigation/page';

/**
 * Loads the Steam accounts when none is known. Their request may have failed so far, and only the server can tell that there are none:
 * await this before telling the user to bind one.
 */
export async function loadMissingSteamAccounts(): Promise<void> {
  if (!stored.has('STEAMINFO') || !stored.has('RECEIVEGOODSSTEAMINFO')) await getQuerySteamAccountList();
}

/** For what needs a Steam account. Without one it opens the prompt to bind one, and returns true. */
export function checkSteamInfoAndNavigateToTipBindSteam(page: OpenPage): boolean {
  if (stored.get('STEAMINFO')?.SteamId) return false;
  page.push('/TipBindSteam', { errorCode: '900101' });
  return true;
}
