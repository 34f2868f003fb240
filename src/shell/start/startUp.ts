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
  // The server reads its clock when the request arrives, so the response time isn't part of the difference. Accuracy
  // matters, since Steam Guard codes are only valid for seconds.
  const wait = Math.ceil((Date.now() - asked) / 1000);
  stored.set('DiffTIME', Diff > 0 ? Math.max(0, Diff - wait) : Diff);
}

/** The requests for lists that screens read from the store. Each is repeated until it succeeds. */
const steps: Step[] = [
  loadShareAddress,
  ...Object.values(goodsLists).map((load) => () => load(getGame(), { quiet: true })),
  // The payment app only uses its sandbox if the response is exactly `false`.
  async () =>
    Platform.OS === 'web' || setAlipaySandbox((await callApi(isOnline, undefined, { quiet: true })) === false),
  loadServerTime,
];

/** The steps whose request has failed. */
const failed = new Set<Step>();

/** Runs a step. If it fails, it runs again later. */
async function attempt(step: Step, options?: CallOptions): Promise<void> {
  failed.delete(step);
  try {
    await step(options);
  } catch (error) {
    // If the response led to a prompt, the request itself was successful, and the prompt isn't shown twice.
    if (!(error instanceof Failure && error.code === shownFailure().code)) failed.add(step);
  }
}

const retryFailed = () => void Promise.all([...failed].map((step) => attempt(step, { quiet: true })));

/** The interval in milliseconds at which a lost connection is tested. */
const PROBE_EVERY = 5000;
/** The interval in milliseconds at which failed steps are repeated while the servers can be reached. */
const RETRY_EVERY = 60_000;

/** Runs once per start of the app, after home's first queries were sent. Returns a function that stops it. */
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

/** Steps that need a login. A retry is skipped after a sign-out, since a guest's request would open the login. */
const steamSteps: Step[] = [
  async (options) => session.isSignedIn && getSteamGroupForSteamList(options),
  async (options) => session.isSignedIn && getQuerySteamAccountList(false, true, options),
];

/** Loads the games, and the Steam accounts of the signed-in user. */
export async function loadAccount(): Promise<void> {
  void attempt(GetDafaultGames);
  await Promise.all(steamSteps.map((step) => attempt(step)));
}

/** Loads the account, unless the user has to pay a penalty first. */
async function loadUnlessOwing(): Promise<void> {
  if (!(await penaltyManager.requestPenaltyStatus())) await loadAccount();
}

/** Runs at the start and after each login of another user. */
export const enter = (): Promise<void> => attempt(loadUnlessOwing);
