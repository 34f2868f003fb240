import { hasId, type Id } from '@/core/helpers/sameId';
import {
  checkAllCookies,
  checkAllSteamInfo,
  checkSteamCookie,
  checkSteamCookiePost,
  checkSteamInfo,
  getSteamAccounts,
  getSteamGroups,
  refreshInventories,
  type CheckType,
  type SteamAccount,
  type SteamAccountGroup,
  type SteamCheckAccount,
  type SteamCheckResult,
} from '@/core/api/steam';
import { callApi, Failure, shownFailure, type CallOptions } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { openPrompt } from '@/core/navigation/prompt';
import { Router } from '@/core/navigation/router';

/** The `SteamId` of the choice "all accounts". */
const ALL = '-1';

/** As it is stored. Steam cookies are secrets: only whether there are any is kept. The name may not be known yet. */
const asStored = (account: SteamAccount): SteamAccount => ({
  ...account,
  NickName: account.NickName ?? '',
  ...(account.SteamCookies && { SteamCookies: 'held' }),
});

/**
 * Stores each response, unless that of a later request is there already. An older one may name accounts that were unbound or hidden since,
 * and what is bought next would go there.
 */
function inTurn<Read>(store: (read: Read) => void): (request: Promise<Read>) => Promise<Read> {
  let [sent, answered] = [0, 0];
  return async (request) => {
    const turn = ++sent;
    const read = await request;
    if (turn > answered) {
      answered = turn;
      store(read);
    }
    return read;
  };
}

/** Stores the visible accounts and updates every chosen account. A choice stays as long as its account is visible. */
const storeAccounts = inTurn((all: SteamAccount[]) => {
  const visible = all.filter(({ IsHide }) => !IsHide);
  const first = visible[0];
  const last = visible.at(-1);
  if (!first || !last) {
    stored.remove(
      'STEAMINFO',
      'STEAMINFOLIST',
      'RECEIVEGOODSSTEAMINFO',
      'ASKBUYSTEAMINFO',
      'MYFRIENDSTEAMINFO',
      'STEAMINFOWeaponBox',
      'STEAMINFOBOXMINE',
    );
    return;
  }
  const still = (chosen: SteamAccount | undefined) => visible.find(({ SteamId }) => SteamId === chosen?.SteamId);
  const current = stored.get('STEAMINFO');
  stored.change({
    STEAMINFOLIST: visible,
    STEAMINFO: current?.SteamId === ALL && visible.length > 1 ? current : (still(current) ?? first),
    RECEIVEGOODSSTEAMINFO: visible.find(({ IsDefaultSteam }) => IsDefaultSteam) ?? last,
    MYFRIENDSTEAMINFO: still(stored.get('MYFRIENDSTEAMINFO')) ?? last,
    ASKBUYSTEAMINFO: still(stored.get('ASKBUYSTEAMINFO')) ?? last,
  });
});

/**
 * Loads the user's Steam accounts, stores the visible ones and the choices among them, and returns the hidden or the visible ones.
 * With `checksLogin`, an account whose Steam login has expired opens the prompt, and this throws.
 */
export async function getQuerySteamAccountList(
  isHidden = false,
  checksLogin = false,
  options?: CallOptions,
): Promise<SteamAccount[]> {
  const from = Router.getAsker();
  const request = callApi(getSteamAccounts, undefined, options);
  const accounts = await storeAccounts(request.then((all) => (all ?? []).map(asStored)));
  const expired = checksLogin && accounts.find(({ Relogin }) => Relogin);
  if (expired) throw prompt(from, '400101', { ...expired, HasGuard: expired.GuardStatus === 102 });
  return accounts.filter(({ IsHide }) => !!IsHide === isHidden);
}

/**
 * Accounts that are no longer in a group lose their selection in the inventory. The others stay in their order: in another one, the inventory
 * would load anew, without the items that were chosen.
 */
const storeGroups = inTurn((groups: SteamAccountGroup[]) => {
  const grouped = groups.flatMap(({ SteamGroupForSteams }) => SteamGroupForSteams.map(({ SteamId }) => SteamId));
  const left = (stored.get('STEAMGROUP') ?? []).filter((id) => grouped.includes(id));
  stored.change({
    STEAMINFOGROUP: groups.length ? groups : undefined,
    STEAMGROUP: left.length ? left : undefined,
  });
});

/** Loads and stores the account groups with their visible accounts. */
export async function getSteamGroupForSteamList(options?: CallOptions): Promise<SteamAccountGroup[]> {
  const request = callApi(getSteamGroups, { type: 2 }, options);
  return storeGroups(
    request.then((groups) =>
      (groups ?? []).map((group) => ({
        ...group,
        // An empty group may come without its list.
        SteamGroupForSteams: (group.SteamGroupForSteams ?? []).filter(({ IsHide }) => !IsHide).map(asStored),
      })),
    ),
  );
}

/** Brings the accounts and groups that screens choose from up to date. Nobody waits for it, so it interrupts nobody. */
export const renewStoredAccounts = (): void =>
  void Promise.allSettled([
    getQuerySteamAccountList(false, false, { quiet: true }),
    getSteamGroupForSteamList({ quiet: true }),
  ]);

/** Whether the prompt has a message for this code. */
const isExplained = (code: unknown): boolean =>
  [400101, 500101, 500102, 600101, 700101, 700102, 800101, 900101].includes(Number(code));

/** Shows an account's problem. Throw the returned failure to stop the caller without another message. */
function prompt(from: string | undefined, errorCode: string, returnModel: SteamCheckAccount | null = null): Failure {
  if (isExplained(errorCode)) openPrompt(from, '/TipBindSteam', { errorCode, returnModel });
  else ToastUtil.showText(t('steam_check_failed'));
  return shownFailure();
}

/** The same for a Steam login that has run out. The check doesn't say whose: of several accounts it is the one that has to log in. */
function promptLogin(from: string | undefined, asked: readonly (Id | null | undefined)[]): Failure {
  const isAll = hasId(asked, ALL);
  const accounts = (stored.get('STEAMINFOLIST') ?? []).filter(({ SteamId }) => isAll || hasId(asked, SteamId));
  const account =
    accounts.length > 1 ? accounts.find(({ Relogin, SteamCookies }) => Relogin || !SteamCookies) : accounts[0];
  return prompt(from, '400101', account && { ...account, HasGuard: account.GuardStatus === 102 });
}

/** Some servers leave out the 0. */
const passed = ({ Code }: SteamCheckResult): boolean => !Code;

/** A refused check has its result in the failure. With an unknown code the server's message says more than the prompt. */
function explain(from: string | undefined, error: unknown): unknown {
  const found =
    error instanceof Failure && !error.shown ? (error.envelope.StatusData.ResultData as SteamCheckResult | null) : null;
  return found && isExplained(found.Code) ? prompt(from, String(found.Code), found.SteamInfoReturnModel) : error;
}

/** Checks that the Steam login of one account, or of all, is valid. Otherwise opens the prompt and throws. */
export async function getCheckSteamCookie(purpose: string | number, steamID?: string): Promise<true> {
  const from = Router.getAsker();
  if (await callApi(checkSteamCookie, { purpose, steamID: steamID || undefined })) return true;
  throw promptLogin(from, [steamID]);
}

/** Checks several Steam accounts before an action; [-1] stands for all. Shows what is wrong, and throws. */
export async function getCheckMoreSteamInfo(
  purpose: string | number,
  CheckTypes: CheckType[] = [1, 2, 3, 4],
  SteamIDs: (Id | null)[] = [-1],
): Promise<SteamCheckResult> {
  const from = Router.getAsker();
  if (!(await callApi(checkAllCookies, { purpose, SteamIDs }))) throw promptLogin(from, SteamIDs);
  const result = await callApi(checkAllSteamInfo, { CheckTypes, SteamIDs, purpose }).catch((error: unknown) => {
    throw explain(from, error);
  });
  if (passed(result)) return result;
  throw prompt(from, String(result.Code), result.SteamInfoReturnModel);
}

/** The same for one Steam account. */
export async function getCheckSteamInfo(
  purpose: string | number,
  CheckTypes: CheckType[] = [1, 2, 3, 4],
  account?: SteamAccount,
): Promise<SteamCheckResult> {
  const from = Router.getAsker();
  const steamID = account?.SteamId ?? '';
  if (!(await callApi(checkSteamCookie, { purpose, steamID }))) throw prompt(from, '400101', account);
  const result = await callApi(checkSteamInfo, { CheckTypes, steamID }).catch((error: unknown) => {
    throw explain(from, error);
  });
  if (passed(result)) return result;
  throw prompt(from, String(result.Code), result.SteamInfoReturnModel ?? account);
}

/** Makes the platform reload all inventories, or those of the selected accounts. Returns whether it has begun. */
export async function getRefreshAllStock(SteamGameId: string, selected: string[] = []): Promise<boolean> {
  return !!(await callApi(refreshInventories, { SteamId: -1, SteamGameId, SteamGroups: selected }));
}

/** Whether the inventory of one account may be reloaded now. */
export async function getRefreshStock(account: SteamAccount | undefined, selected: string[] = []): Promise<boolean> {
  return !!(await callApi(checkSteamCookiePost, {
    purpose: '101',
    steamID: account?.SteamId ?? '',
    SteamGroups: selected,
  }));
}
