import { Platform } from 'react-native';
import { setAlipaySandbox } from '@/platform/alipay';
import { onConnectionLost } from '@/platform/network';
import { getGame } from '@/core/account/selectedGame';
import { callApi, Failure, shownFailure, type CallOptions } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { getDomains, getServerTime, isOnline } from '@/core/api/start';
import { checkTradeState, refreshInventories } from '@/core/api/steam';
import { compareVersion } from '@/core/helpers/checks';
import { GetDafaultGames } from '@/core/account/loaders';
import { penaltyManager } from '@/core/account/penalty';
import { AppVersion, WEBSITE } from '@/core/settings';
import { getQuerySteamAccountList, getSteamGroupForSteamList } from '@/core/account/steamAccounts';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { formatDate } from '@/core/helpers/time';
import { goodsLists } from '@/trade/goodsFilter/lists';

type Step = (options?: CallOptions) => Promise<unknown>;

async function loadShareAddress(): Promise<void> {
  const since = Platform.OS === 'ios' ? '1.0.2' : '1.0.4';
  const domains = await callApi(getDomains, null, { quiet: true });
  const domain = domains?.findLast(({ DomainType }) => DomainType?.includes('分享'))?.Domain;
  if (domain && compareVersion(AppVersion, since) >= 0)
    stored.set('ShareUrlKey', domain.endsWith('/') ? domain : `${domain}/`);
}

async function loadServerTime(): Promise<void> {
  const asked = Date.now();
  const { Diff } = await callApi(getServerTime, { RequestTime: formatDate(asked) }, { quiet: true });
  // The server reads its clock when the request arrives: the time on the way isn't a difference. Steam Guard codes last for seconds.
  const wait = Math.ceil((Date.now() - asked) / 1000);
  stored.set('DiffTIME', Diff > 0 ? Math.max(0, Diff - wait) : Diff);
}

/** Loads the lists that screens read from the store. Each is requested until it is there. */
const steps: Step[] = [
  loadShareAddress,
  ...Object.values(goodsLists).map((load) => () => load(getGame(), { quiet: true })),
  // Only an explicit `false` puts the payment app into its sandbox.
  async () =>
    Platform.OS === 'web' || setAlipaySandbox((await callApi(isOnline, undefined, { quiet: true })) === false),
  loadServerTime,
];

/** Steps whose request has failed, whether it was refused or got no response. */
const failed = new Set<Step>();

/** Runs a step. A failed one runs again later, until its request succeeds. */
async function attempt(step: Step, options?: CallOptions): Promise<void> {
  failed.delete(step);
  try {
    await step(options);
  } catch (error) {
    // The request was fine when it led to a prompt, which isn't shown twice.
    if (!(error instanceof Failure && error.code === shownFailure().code)) failed.add(step);
  }
}

const retryFailed = () => void Promise.all([...failed].map((step) => attempt(step, { quiet: true })));

/** How often a lost connection is tested. */
const PROBE_EVERY = 5000;
/** How often failed steps run again while the servers can be reached. */
const RETRY_EVERY = 60_000;

/** Runs once for each start of the app, after home's first queries have been sent. Returns how to stop it. */
export function startRequests(): () => void {
  if (!stored.has('ShareUrlKey')) stored.set('ShareUrlKey', `${WEBSITE}/`);
  steps.forEach((step) => void attempt(step));
  if (session.isSignedIn) {
    callApi(refreshInventories, { SteamId: -1, SteamGameId: getGame() }, { quiet: true }).then(
      (answer) => stored.set('NextRefreshStockTime', (answer && answer !== true && answer.NextRefreshStockTime) || ''),
      () => undefined,
    );
    callApi(checkTradeState, { IsUpdateAvaAndNickName: false, SteamId: '' }, { quiet: true }).catch(() => undefined);
  }
  const ends = [connection.onReturn(retryFailed), onConnectionLost(() => connection.found(true))];
  const timers = [
    setInterval(() => connection.isLost && refreshServerTime(), PROBE_EVERY),
    setInterval(() => !connection.isLost && retryFailed(), RETRY_EVERY),
  ];
  return () => {
    ends.forEach((end) => end());
    timers.forEach(clearInterval);
  };
}

export const refreshServerTime = (): void => void loadServerTime().catch(() => undefined);

/** A retry may come after its user has signed out: a guest's request would open the login. */
const steamSteps: Step[] = [
  async (options) => session.isSignedIn && getSteamGroupForSteamList(options),
  async (options) => session.isSignedIn && getQuerySteamAccountList(false, true, options),
];

/** Loads the games, and the Steam accounts of the signed-in user. */
export async function loadAccount(): Promise<void> {
  void attempt(GetDafaultGames);
  await Promise.all(steamSteps.map((step) => attempt(step)));
}

/** A user who owes a penalty has to pay it before anything is loaded. */
async function loadUnlessOwing(): Promise<void> {
  if (!(await penaltyManager.requestPenaltyStatus())) await loadAccount();
}

/** Runs at the start and whenever another user has signed in. */
export const enter = (): Promise<void> => attempt(loadUnlessOwing);
