import {
  checkAllCookies,
  checkAllSteamInfo,
  checkSteamCookie,
  checkSteamCookiePost,
  checkSteamInfo,
  getCurrentSteamAccount,
  getSteamAccounts,
  getSteamGroups,
  refreshInventories,
  type CheckType,
  type SteamAccount,
  type SteamAccountGroup,
  type SteamCheckResult,
} from '@/core/api/steam';
import { callApi, Failure, shownFailure } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';

/** Stands for all accounts where one is chosen. */
const ALL = '-1';

/** The choices that follow from the accounts that the user can see. What was chosen stays as long as its account does. */
function choose(visible: SteamAccount[]): void {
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
  const still = (chosen: SteamAccount | undefined) =>
    visible.some(({ SteamId }) => SteamId === chosen?.SteamId) ? chosen : undefined;
  const current = stored.get('STEAMINFO');
  stored.change({
    STEAMINFOLIST: visible,
    STEAMINFO: current?.SteamId === ALL && visible.length > 1 ? current : (still(current) ?? first),
    RECEIVEGOODSSTEAMINFO: visible.find(({ IsDefaultSteam }) => IsDefaultSteam) ?? last,
    MYFRIENDSTEAMINFO: still(stored.get('MYFRIENDSTEAMINFO')) ?? last,
    ASKBUYSTEAMINFO: still(stored.get('ASKBUYSTEAMINFO')) ?? last,
  });
}

/**
 * Loads the user's Steam accounts, keeps the visible ones and every choice among them, and answers those that are hidden or not.
 * With `checksLogin` an account whose Steam login has run out brings up the prompt, and the caller goes no further.
 */
export async function getQuerySteamAccountList(isHidden = false, checksLogin = false): Promise<SteamAccount[]> {
  const accounts = (await callApi(getSteamAccounts)) ?? [];
  choose(accounts.filter(({ IsHide }) => !IsHide));
  const expired = checksLogin && accounts.find(({ Relogin }) => Relogin);
  if (expired) throw prompt('400101', { ...expired, HasGuard: expired.GuardStatus === 102 });
  return accounts.filter(({ IsHide }) => !!IsHide === isHidden);
}

/** Loads the groups of accounts. Of the accounts selected in the inventory those stay that are still in a group. */
export async function getSteamGroupForSteamList(): Promise<SteamAccountGroup[]> {
  const groups = (await callApi(getSteamGroups, { type: 2 })) ?? [];
  const selected = stored.get('STEAMGROUP') ?? [];
  const left = groups
    .flatMap(({ SteamGroupForSteams }) => SteamGroupForSteams.map(({ SteamId }) => SteamId))
    .filter((id) => selected.includes(id));
  stored.change({
    STEAMINFOGROUP: groups.length ? groups : undefined,
    STEAMGROUP: left.length ? [...new Set(left)] : undefined,
  });
  return groups;
}

/** Whether the prompt has words for a code. */
const isExplained = (code: unknown): boolean =>
  [400101, 500101, 500102, 600101, 700101, 700102, 800101, 900101].includes(Number(code));

/** Tells the user what is wrong with an account. What it throws ends the caller's work without another message. */
function prompt(errorCode: string, returnModel: SteamAccount | null = null): Failure {
  ToastUtil.hideLoading();
  if (isExplained(errorCode)) Router.navigate('/TipBindSteam', { errorCode, returnModel });
  else ToastUtil.showText(t('steam_check_failed'));
  return shownFailure();
}

const passed = ({ Code }: SteamCheckResult): boolean => Number(Code) === 0;

/** A refused check carries its result in the failure. Without a known one the server's message says more than the prompt could. */
function explain(error: unknown): unknown {
  const found =
    error instanceof Failure && !error.shown ? (error.envelope.StatusData.ResultData as SteamCheckResult | null) : null;
  return found && isExplained(found.Code) ? prompt(String(found.Code), found.SteamInfoReturnModel) : error;
}

/** Whether the Steam login of an account, or of all, is still good. If not, the prompt shows and this fails. */
export async function getCheckSteamCookie(purpose: string | number, steamID?: string): Promise<true> {
  if (await callApi(checkSteamCookie, { purpose, steamID: steamID || undefined })) return true;
  throw prompt('400101');
}

/** The checks before something is done with several Steam accounts; [-1] are all. Fails after the user has been told why. */
export async function getCheckMoreSteamInfo(
  purpose: string | number,
  CheckTypes: CheckType[] = [1, 2, 3, 4],
  SteamIDs: (string | number)[] = [-1],
): Promise<SteamCheckResult> {
  if (!(await callApi(checkAllCookies, { purpose, SteamIDs }))) throw prompt('400101');
  const result = await callApi(checkAllSteamInfo, { CheckTypes, SteamIDs, purpose }).catch((error: unknown) => {
    throw explain(error);
  });
  if (passed(result)) return result;
  throw prompt(String(result.Code), result.SteamInfoReturnModel);
}

/** The checks before something is done with one Steam account. */
export async function getCheckSteamInfo(
  purpose: string | number,
  CheckTypes: CheckType[] = [1, 2, 3, 4],
  account?: SteamAccount,
): Promise<SteamCheckResult> {
  const steamID = account?.SteamId ?? '';
  if (!(await callApi(checkSteamCookie, { purpose, steamID }))) throw prompt('400101', account);
  const result = await callApi(checkSteamInfo, { CheckTypes, steamID }).catch((error: unknown) => {
    throw explain(error);
  });
  if (passed(result)) return result;
  throw prompt(String(result.Code), result.SteamInfoReturnModel ?? account);
}

/** The account that the server takes for the current one. */
export async function getQuerySteamInfo(): Promise<SteamAccount> {
  const account = await callApi(getCurrentSteamAccount);
  stored.set('STEAMINFO', account);
  return account;
}

/** Has all inventories read anew, or those of the selected accounts. Answers whether that has begun. */
export async function getRefreshAllStock(SteamGameId: string, selected: string[] = []): Promise<boolean> {
  return !!(await callApi(refreshInventories, { SteamId: -1, SteamGameId, SteamGroups: selected }));
}

/** Whether the inventory of one account may be read anew now. */
export async function getRefreshStock(account: SteamAccount | undefined, selected: string[] = []): Promise<boolean> {
  return !!(await callApi(checkSteamCookiePost, {
    purpose: '101',
    steamID: account?.SteamId ?? '',
    SteamGroups: selected,
  }));
}
