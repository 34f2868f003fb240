import { callApi, Failure } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import type { OpenPage } from '@/core/navigation/page';
import { needLogin, needSteamAccount } from '@/trade/actions/checks';
import { findBounties, findInvitations, getBounty, getReceiveInfo } from '../api';

/** Opens the page where a worker adds the materials. */
export async function takeBounty(page: OpenPage, SJNum: string, SteamId: string): Promise<void> {
  needLogin();
  await needSteamAccount(page);
  const data = await callApi(getReceiveInfo, { SJNum, SteamId }).catch((error: unknown) => {
    // Another worker has taken the bounty, so the pages that still offer it reload.
    if (error instanceof Failure && !error.shown) reload([findBounties, findInvitations, getBounty]);
    throw error;
  });
  page.push('/BountryFurnaceAddMetDetailView', { data });
}
