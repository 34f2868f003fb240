import { copyText, readText } from '@/platform/clipboard';
import { showFailure } from '@/core/net/actions';
import { callApi, Failure } from '@/core/net/callApi';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getTeamInvitation, type ShareCodeDetail, type TeamShareInfo } from '@/core/api/sharedThings';
import { checkSubsidy } from '@/core/api/sharing';
import { Router } from '@/core/navigation/router';
import { withLoading } from '@/trade/links/withLoading';
import { isOwnCommand, readCommand } from '@/trade/links/readCommand';
import { findShared } from '@/trade/links/sharedThings';

/** A share code that was looked up, with its discount. */
export interface FoundCode {
  pnCode: string;
  pnInfo: ShareCodeDetail;
  subsidyMoney: number;
}

/** The screens on which the clipboard is checked for a code. */
const places = ['/HomeSearch', '/SKUNew', '/GoodsDetail', '/GoodsDetailContainer'];
const isThere = () => places.includes(Router.getCurrentRouteName() ?? '');

async function subsidyOf(pnCode: string, { CodeType, ShareId, GoodsInfo }: ShareCodeDetail): Promise<number> {
  if (CodeType !== 0) return 0;
  const subsidies = await callApi(
    checkSubsidy,
    { Items: [{ GoodsNum: ShareId, PnCode: pnCode, GoodsPrice: GoodsInfo?.Price ?? 0 }] },
    { quiet: true },
  );
  return Number(subsidies?.Items?.[0]?.Amount ?? 0);
}

/** Closes the bubble that explains a control, if it is open. */
function makeRoom(): void {
  stored.set('AllModalHidenKey', true);
  setTimeout(() => stored.remove('AllModalHidenKey'), 500);
}

async function findCode(pnCode: string): Promise<FoundCode | undefined> {
  const pnInfo = await findShared(pnCode);
  if (!pnInfo) return undefined;
  // If the subsidy fails to load, the target is shown without it.
  return { pnCode, pnInfo, subsidyMoney: await subsidyOf(pnCode, pnInfo).catch(() => 0) };
}

/** Shows a message if the code has no target. Other failures, such as that of a busy server, don't mean that. */
const ifGone =
  (say: (failure: Failure) => void) =>
  (error: unknown): undefined => {
    if (!(error instanceof Failure && error.isGone)) throw error;
    say(error);
  };

interface Show {
  code: (found: FoundCode) => void;
  team: (invitation: TeamShareInfo) => void;
}

async function lookUpCommand(show: Show, text: string, isWanted: () => boolean, clear?: () => unknown): Promise<void> {
  const command = readCommand(text);
  if (!command || (clear && isOwnCommand(command))) return;
  if ('teamCode' in command) {
    const invitation = await callApi(getTeamInvitation, { shareCode: command.teamCode }).catch(ifGone(showFailure));
    if (invitation && !isWanted()) return;
    await clear?.();
    if (invitation) show.team(invitation);
  } else {
    const found = await findCode(command.shareCode).catch(ifGone(() => ToastUtil.showText(t('shared_not_found'))));
    if (found && !isWanted()) return;
    await clear?.();
    if (!found) return;
    makeRoom();
    show.code(found);
  }
}

/**
 * The code that the server has refused without saying that its target is gone. It stays on the clipboard, so that the
 * user can paste it. It is only looked up again after a login, and not at each return.
 */
let refused = '';
const asAsked = (text: string): string => `${session.isSignedIn} ${text}`;

async function lookUpClipboard(show: Show, isWanted: () => boolean): Promise<void> {
  const text = await readText();
  if (asAsked(text) === refused) return;
  // Another text may have been copied in the meantime.
  const clear = async () => (await readText()) === text && copyText('');
  await lookUpCommand(show, text, isWanted, clear).catch((error: unknown) => {
    if (error instanceof Failure && !error.isUnreached) refused = asAsked(text);
    throw error;
  });
}

/** The latest lookup, while it is running. Results of earlier ones are ignored. */
let latest: { submitted: string | undefined } | undefined;

/**
 * Looks up the code on the clipboard, or in a text that the user has submitted, which has priority. Once the target is
 * known, or known to be missing, the code is removed from the clipboard, so that it is only shown once. If the lookup
 * fails or the user leaves, the code stays for the next time.
 */
export async function handleCommand(show: Show, submitted?: string): Promise<void> {
  if (!isThere() || (latest && (submitted === undefined || submitted === latest.submitted))) return;
  const own = (latest = { submitted });
  const isWanted = () => latest === own && isThere();
  // Failures are only shown for codes that the user has submitted.
  if (submitted === undefined) await lookUpClipboard(show, isWanted).catch(showFailure);
  else await withLoading(() => lookUpCommand(show, submitted, isWanted));
  if (latest === own) latest = undefined;
}
