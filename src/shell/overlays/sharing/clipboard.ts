import { copyText, readText } from '@/platform/clipboard';
import { showFailure } from '@/core/net/queries';
import { callApi, Failure } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getTeamInvitation, type ShareCodeDetail, type TeamShareInfo } from '@/core/api/sharedThings';
import { checkSubsidy } from '@/core/api/sharing';
import { Router } from '@/core/navigation/router';
import { isOwnCommand, readCommand } from '@/trade/links/readCommand';
import { findShared } from '@/trade/links/sharedThings';

/** A share code that was looked up, with what it takes off the price. */
export interface FoundCode {
  pnCode: string;
  pnInfo: ShareCodeDetail;
  subsidyMoney: number;
}

/** The screens where the clipboard is read. */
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

/** Closes the bubble that explains a control, if there is one. */
function makeRoom(): void {
  stored.set('AllModalHidenKey', true);
  setTimeout(() => stored.remove('AllModalHidenKey'), 500);
}

async function findCode(pnCode: string): Promise<FoundCode | undefined> {
  try {
    const pnInfo = await findShared(pnCode);
    if (!pnInfo) return undefined;
    // Without its subsidy the thing is still worth showing.
    return { pnCode, pnInfo, subsidyMoney: await subsidyOf(pnCode, pnInfo).catch(() => 0) };
  } catch (error) {
    if (!(error instanceof Failure) || error.shown) throw error;
    ToastUtil.showText(t('shared_not_found'));
    return undefined;
  }
}

async function findTeam(shareCode: string): Promise<TeamShareInfo | undefined> {
  try {
    return await callApi(getTeamInvitation, { shareCode });
  } catch (error) {
    if (!(error instanceof Failure) || error.isUnreached) throw error;
    showFailure(error);
    return undefined;
  }
}

let isChecking = false;

/**
 * Looks up the code on the clipboard, or in a text that the user has submitted. Found or refused, it is removed from the clipboard, so
 * that it comes up once; without a network it stays for the next time.
 */
export async function handleCommand(
  show: { code: (found: FoundCode) => void; team: (invitation: TeamShareInfo) => void },
  submitted?: string,
): Promise<void> {
  if (isChecking || !places.includes(Router.getCurrentRouteName() ?? '')) return;
  isChecking = true;
  try {
    const command = readCommand(submitted ?? (await readText()));
    const clear = () => submitted === undefined && copyText('');
    if (!command || (!submitted && isOwnCommand(command))) return;
    if ('teamCode' in command) {
      const invitation = await findTeam(command.teamCode);
      await clear();
      if (invitation) show.team(invitation);
    } else {
      const found = await findCode(command.shareCode);
      await clear();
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
