import { callApi } from '@/core/net/callApi';
import { Router } from '@/core/navigation/router';
import { unlessLeft } from '@/core/navigation/place';
import { needLogin, needSteamAccount } from '@/trade/actions/checks';
import { getReceiveInfo } from '../api';

/** Opens the page where a worker adds the materials. */
export async function takeBounty(SJNum: string, SteamId: string): Promise<void> {
  needLogin();
  await needSteamAccount();
  const data = await unlessLeft(callApi(getReceiveInfo, { SJNum, SteamId }));
  Router.push('/BountryFurnaceAddMetDetailView', { data });
}
