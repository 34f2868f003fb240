import { Platform } from 'react-native';
import { setAlipaySandbox } from '@/platform/alipay';
import { callApi, Failure } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { getDomains, getServerTime, isOnline } from '@/core/api/start';
import { checkTradeState, refreshInventories } from '@/core/api/steam';
import { compareVersion } from '@/core/helpers/checks';
import { GetDafaultGames } from '@/core/account/loaders';
import { penaltyManager } from '@/core/account/penalty';
import { AppVersion, WEBSITE } from '@/core/settings';
import { getQuerySteamAccountList, getSteamGroupForSteamList } from '@/core/account/steamAccounts';
import { stored } from '@/core/store';
import { formatDate } from '@/core/helpers/time';
import { goodsLists } from '@/trade/goodsFilter/lists';

type Step = () => Promise<unknown>;

const game = () => stored.get('SELECTGAME')?.SteamGameID ?? '730';

async function loadShareAddress(): Promise<void> {
  const since = Platform.OS === 'ios' ? '1.0.2' : '1.0.4';
  const domains = await callApi(getDomains, null, { quiet: true });
  const domain = domains.findLast(({ DomainType }) => DomainType.includes('分享'))?.Domain;
  if (domain && compareVersion(AppVersion, since) >= 0)
    stored.set('ShareUrlKey', domain.endsWith('/') ? domain : `${domain}/`);
}

async function loadServerTime(): Promise<void> {
  const { Diff } = await callApi(getServerTime, { RequestTime: formatDate(Date.now()) }, { quiet: true });
  stored.set('DiffTIME', Diff);
}

/** The reference lists that screens read from the store. Each is asked for until it is there. */
const steps: Step[] = [
  loadShareAddress,
  ...Object.values(goodsLists).map((load) => () => load(game(), { quiet: true })),
  // Only a plain no makes payments play money.
  async () =>
    Platform.OS === 'web' || setAlipaySandbox((await callApi(isOnline, undefined, { quiet: true })) === false),
  loadServerTime,
];

/** What the servers haven't answered yet. */
const open = new Set<Step>();

/** Does a step now, or else as soon as the servers answer again. */
async function attempt(step: Step): Promise<void> {
  open.delete(step);
  try {
    await step();
  } catch (error) {
    if (error instanceof Failure && error.is(-1)) open.add(step);
  }
}

const attemptAll = () => void Promise.all([...open].map(attempt));

/** While the servers can't be reached, somebody has to notice when they are back. */
const LOOK_AGAIN = 5000;
/** They can be reached, and yet didn't answer: that gets better by itself, too. */
const TRY_AGAIN = 60_000;

/** Runs once for each start of the app, after the first rows have been asked for. */
export function startRequests(): () => void {
  if (!stored.has('ShareUrlKey')) stored.set('ShareUrlKey', `${WEBSITE}/`);
  steps.forEach((step) => void attempt(step));
  if (stored.get('ISLOGIN')) {
    callApi(refreshInventories, { SteamId: -1, SteamGameId: game() }, { quiet: true }).then(
      (answer) => stored.set('NextRefreshStockTime', (answer && answer !== true && answer.NextRefreshStockTime) || ''),
      () => undefined,
    );
    callApi(checkTradeState, { IsUpdateAvaAndNickName: false, SteamId: '' }, { quiet: true }).catch(() => undefined);
  }
  const unlisten = connection.onReturn(attemptAll);
  const timers = [
    setInterval(() => connection.isLost && refreshServerTime(), LOOK_AGAIN),
    setInterval(() => !connection.isLost && attemptAll(), TRY_AGAIN),
  ];
  return () => {
    unlisten();
    timers.forEach(clearInterval);
  };
}

export const refreshServerTime = (): void => void loadServerTime().catch(() => undefined);

const isSignedIn = () => !!stored.get('RefreshTokenKey');

/** They may be made up for when their user has left: asked by a guest, they would open the login. */
const steamSteps: Step[] = [
  async () => isSignedIn() && getSteamGroupForSteamList(),
  async () => isSignedIn() && getQuerySteamAccountList(false, true),
];

/** What belongs to the signed-in user, and the list of games. */
export async function loadAccount(): Promise<void> {
  const isIn = isSignedIn();
  if (stored.get('ISLOGIN') !== isIn) stored.set('ISLOGIN', isIn);
  void attempt(GetDafaultGames);
  await Promise.all(steamSteps.map(attempt));
}

/** Who owes a penalty has to pay it before anything is loaded for him. */
async function loadUnlessOwing(): Promise<void> {
  if (!(await penaltyManager.requestPenaltyStatus())) await loadAccount();
}

/** Loads the account of whoever signs in. */
export const enter = (): Promise<void> => attempt(loadUnlessOwing);
