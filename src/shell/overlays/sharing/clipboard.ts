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

/** A share code that was looked up, with what it takes off the price. */
export interface FoundCode {
  pnCode: string;
  pnInfo: ShareCodeDetail;
  subsidyMoney: number;
}

/** The screens where the clipboard is read, and its code comes up. */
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

/** Closes the bubble that explains a control, if there is one. */
function makeRoom(): void {
  stored.set('AllModalHidenKey', true);
  setTimeout(() => stored.remove('AllModalHidenKey'), 500);
}

async function findCode(pnCode: string): Promise<FoundCode | undefined> {
  const pnInfo = await findShared(pnCode);
  if (!pnInfo) return undefined;
  // Without its subsidy the thing is still worth showing.
  return { pnCode, pnInfo, subsidyMoney: await subsidyOf(pnCode, pnInfo).catch(() => 0) };
}

/** Says that a code stands for nothing. Any other failure, such as that of a busy server, tells nothing about the code. */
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
 * What a server has refused without saying that it is gone. It stays on the clipboard to be pasted, and isn't asked for at each return, but
 * once more after a login.
 */
let refused = '';
const asAsked = (text: string): string => `${session.isSignedIn} ${text}`;

async function lookUpClipboard(show: Show, isWanted: () => boolean): Promise<void> {
  const text = await readText();
  if (asAsked(text) === refused) return;
  // Something else may have been copied since.
  const clear = async () => (await readText()) === text && copyText('');
  await lookUpCommand(show, text, isWanted, clear).catch((error: unknown) => {
    if (error instanceof Failure && !error.isUnreached) refused = asAsked(text);
    throw error;
  });
}

/** The latest look-up, while it runs. Only that one shows what it finds. */
let latest: { submitted: string | undefined } | undefined;

/**
 * Looks up the code on the clipboard, or in a text that the user has submitted, which counts for more. Once it is known what it stands for, if
 * anything, it is removed from the clipboard, so that it comes up once. Otherwise, or when the user has gone on meanwhile, it stays for the
 * next time.
 */
export async function handleCommand(show: Show, submitted?: string): Promise<void> {
  if (!isThere() || (latest && (submitted === undefined || submitted === latest.submitted))) return;
  const own = (latest = { submitted });
  const isWanted = () => latest === own && isThere();
  // Nobody waits for a code that they haven't submitted.
  if (submitted === undefined) await lookUpClipboard(show, isWanted).catch(showFailure);
  else await withLoading(() => lookUpCommand(show, submitted, isWanted));
  if (latest === own) latest = undefined;
}
