import { getRefreshAllStock, getRefreshStock } from '@/core/account/steamAccounts';
import { refreshSteamStock, type StockOwner } from '@/core/api/stock';
import { t } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';

/** Has the platform read one account's inventory from Steam, page by page. */
async function readAccount(owner: StockOwner): Promise<void> {
  const read = new Set<string>();
  let LastAssetId = '';
  do {
    read.add(LastAssetId);
    LastAssetId = (await callApi(refreshSteamStock, { ...owner, LastAssetId }))?.LastAssetId ?? '';
  } while (LastAssetId && !read.has(LastAssetId));
}

/**
 * Has the platform read the inventory from Steam again. A single account is read at once, several in the background.
 */
export async function refreshFromSteam(page: OpenPage, owner: StockOwner): Promise<void> {
  const { SteamGameId, SteamId, SteamGroups } = owner;
  if (SteamId === '-1' || SteamGroups.length) {
    const isQueued = await getRefreshAllStock(SteamGameId, [...SteamGroups]);
    if (isQueued && !SteamGroups.length) ToastUtil.showLongText(t('stock_refresh_queued'));
    return;
  }
  const account = stored.get('STEAMINFO');
  if (await getRefreshStock(account)) await readAccount(owner);
  // Tells the user that the account can't be read. Otherwise, the old list would look fresh.
  else if (account)
    page.navigate('/TipBindSteam', {
      errorCode: '400101',
      returnModel: { ...account, HasGuard: account.GuardStatus === 102 },
    });
}
