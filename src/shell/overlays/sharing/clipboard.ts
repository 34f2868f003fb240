import { copyText, readText } from '@/platform/clipboard';
import { showFailure } from '@/core/net/queries';
import { callApi, Failure } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getTeamInvitation, type ShareCodeDetail, type TeamShareInfo } from '@/core/api/sharedThings';
import { checkSubsidy } from '@/core/api/sharing';
import { Router } from '@/core/navigation/router';
import { readCommand } from '@/trade/links/readCommand';
import { findShared } from '@/trade/links/sharedThings';

/** A share code that was looked up, with what it takes off the price. */
export interface FoundCode {
  pnCode: string;
  pnInfo: ShareCodeDetail;
  subsidyMoney: number;
}

/** Where people paste codes, and where they come back to after copying one. */
const places = ['/HomeSearch', '/SKUNew', '/GoodsDetail', '/GoodsDetailContainer'];

async function subsidyOf(pnCode: string, { CodeType, ShareId, GoodsInfo }: ShareCodeDetail): Promise<number> {
  if (CodeType !== 0) return 0;
  const { Items } = await callApi(
    checkSubsidy,
    { Items: [{ GoodsNum: ShareId, PnCode: pnCode, GoodsPrice: GoodsInfo?.Price ?? 0 }] },
    { quiet: true },
  );
  return Number(Items?.[0]?.Amount ?? 0);
}

/** The dialogs and sheets of other screens close when a shared thing comes up. */
function makeRoom(): void {
  stored.set('AllModalHidenKey', true);
  setTimeout(() => stored.remove('AllModalHidenKey'), 500);
}

async function findCode(pnCode: string): Promise<FoundCode | undefined> {
  try {
    const pnInfo = await findShared(pnCode);
    if (!pnInfo) return undefined;
    // What can't be found out doesn't keep the thing from being shown.
    return { pnCode, pnInfo, subsidyMoney: await subsidyOf(pnCode, pnInfo).catch(() => 0) };
  } catch (error) {
    if (!(error instanceof Failure) || error.shown) throw error;
    ToastUtil.showText(t('shared_not_found'));
    return undefined;
  }
}

let isChecking = false;

/** Looks for a code on the clipboard. One that was looked up leaves it, so that it comes up once. */
export async function handleCommand(show: {
  code: (found: FoundCode) => void;
  team: (invitation: TeamShareInfo) => void;
}): Promise<void> {
  if (isChecking || !places.includes(Router.getCurrentRouteName() ?? '')) return;
  isChecking = true;
  try {
    const command = readCommand(await readText());
    if (!command) return;
    if ('teamCode' in command) {
      const invitation = await callApi(getTeamInvitation, { shareCode: command.teamCode });
      await copyText('');
      show.team(invitation);
    } else if (command.shareCode !== stored.get('UserShareCodeKey')) {
      const found = await findCode(command.shareCode);
      await copyText('');
      if (!found) return;
      makeRoom();
      show.code(found);
    }
  } catch (error) {
    showFailure(error);
  } finally {
    isChecking = false;
  }
}
