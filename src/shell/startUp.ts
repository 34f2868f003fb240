import { Platform } from 'react-native';
import { setAlipaySandbox } from '@/platform/alipay';
import { ask } from '@/core/ask';
import { connection } from '@/core/connection';
import { getDomains, getServerTime, isOnline } from '@/core/api/start';
import { checkTradeState, refreshInventories } from '@/core/api/steam';
import { compareVersion } from '@/core/checks';
import { GetDafaultGames } from '@/core/loaders';
import { penaltyManager } from '@/core/penalty';
import { AppVersion, WEBSITE } from '@/core/settings';
import { getQuerySteamAccountList, getSteamGroupForSteamList } from '@/core/steamAccounts';
import { stored } from '@/core/store';
import { formatDate } from '@/core/time';
import { goodsLists } from '@/trade/goodsFilter/lists';

type Step = () => Promise<unknown>;

const game = () => stored.get('SELECTGAME')?.SteamGameID ?? '730';

async function loadShareAddress(): Promise<void> {
  const since = Platform.OS === 'ios' ? '1.0.2' : '1.0.4';
  const domains = await ask(getDomains, null, { quiet: true });
  const domain = domains.findLast(({ DomainType }) => DomainType.includes('分享'))?.Domain;
  if (domain && compareVersion(AppVersion, since) >= 0) stored.set('ShareUrlKey', domain.endsWith('/') ? domain : `${domain}/`);
}

/** The reference lists that screens read from the store. Each is asked for until it is there. */
const steps: Step[] = [
  loadShareAddress,
  ...Object.values(goodsLists).map((load) => () => load(game(), { quiet: true })),
  async () => Platform.OS === 'web' || setAlipaySandbox(!(await ask(isOnline, undefined, { quiet: true }))),
  async () => {
    const { Diff } = await ask(getServerTime, { RequestTime: formatDate(Date.now()) }, { quiet: true });
    stored.set('DiffTIME', Diff);
  },
];

let open: Step[] = [];

async function run(): Promise<void> {
  const tried = open;
  open = [];
  const ends = await Promise.allSettled(tried.map((step) => step()));
  open.push(...tried.filter((_step, index) => ends[index]!.status === 'rejected'));
}

/** While the servers can't be reached, somebody has to notice when they are back. */
const LOOK_AGAIN = 5000;

/** Runs once for each start of the app, after the first rows have been asked for. */
export function startRequests(): () => void {
  open = [...steps];
  if (!stored.has('ShareUrlKey')) stored.set('ShareUrlKey', `${WEBSITE}/`);
  void run();
  if (stored.get('ISLOGIN')) {
    ask(refreshInventories, { SteamId: -1, SteamGameId: game() }, { quiet: true }).then(
      (answer) => stored.set('NextRefreshStockTime', (answer && answer !== true && answer.NextRefreshStockTime) || ''),
      () => undefined,
    );
    ask(checkTradeState, { IsUpdateAvaAndNickName: false, SteamId: '' }, { quiet: true }).catch(() => undefined);
  }
  const unlisten = connection.listen((isLost) => {
    if (isLost) return;
    void run();
    void enter();
  });
  const timer = setInterval(() => {
    if (connection.isLost) refreshServerTime();
  }, LOOK_AGAIN);
  return () => {
    unlisten();
    clearInterval(timer);
  };
}

export const refreshServerTime = (): void => void steps.at(-1)!().catch(() => undefined);

/** Loads the account of whoever signs in, unless he owes a penalty: he has to pay it first. What can't be asked now is asked again. */
export async function enter(): Promise<void> {
  const owes = await penaltyManager.requestPenaltyStatus().catch(() => true);
  if (!owes) await loadAccount();
}

/** What belongs to the signed-in user, and the list of games. */
export async function loadAccount(): Promise<void> {
  const isIn = !!stored.get('RefreshTokenKey');
  if (stored.get('ISLOGIN') !== isIn) stored.set('ISLOGIN', isIn);
  GetDafaultGames().catch(() => undefined);
  if (!isIn) return;
  try {
    await getQuerySteamAccountList(false, true);
    await getSteamGroupForSteamList();
  } catch {
    // The user has been told, and what was loaded before still holds.
  }
}
