import { Platform } from 'react-native';
import { ask } from '@/core/ask';
import { connection } from '@/core/connection';
import { getGames } from '@/core/api/games';
import { getGoodsColours, getGoodsProperties, getGoodsTypes, getHotSkins } from '@/core/api/filters';
import { getDomains, getServerTime } from '@/core/api/start';
import { checkTradeState, refreshInventories } from '@/core/api/steam';
import { compareVersion } from '@/core/checks';
import { AppVersion, WEBSITE } from '@/core/settings';
import { stored, type StoredKey } from '@/core/store';
import { formatDate } from '@/core/time';

type Step = () => Promise<unknown>;

const game = () => stored.get('SELECTGAME')?.SteamGameID ?? '730';

/** One stored list for each of the two games; another game has none. */
const keyFor = (cs2: StoredKey, dota2: StoredKey): StoredKey | undefined => ({ '730': cs2, '570': dota2 })[String(game())];

const store = (key: StoredKey | undefined, value: unknown) => {
  if (key) stored.set(key, value as never);
};

async function loadShareAddress(): Promise<void> {
  const since = Platform.OS === 'ios' ? '1.0.2' : '1.0.4';
  const domains = await ask(getDomains, null, { quiet: true });
  const domain = domains.findLast(({ DomainType }) => DomainType.includes('分享'))?.Domain;
  if (domain && compareVersion(AppVersion, since) >= 0) stored.set('ShareUrlKey', domain.endsWith('/') ? domain : `${domain}/`);
}

/** The reference lists that screens read from the store. Each is asked for until it is there. */
const steps: Step[] = [
  loadShareAddress,
  async () => store(keyFor('GoodsTypeDataKey', 'Gota2GoodsTypeDataKey'), await ask(getGoodsTypes, { steamGameId: game() }, { quiet: true })),
  async () => store(keyFor('GoodsPropertyDataKey', 'Gota2GoodsPropertyDataKey'), await ask(getGoodsProperties, { steamGameId: game() }, { quiet: true })),
  async () => store('GoodsColorDataKey', await ask(getGoodsColours, { gameId: '730' }, { quiet: true })),
  async () => store('GoodsHotSkinsDataKey', await ask(getHotSkins, null, { quiet: true })),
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
    void loadAccount();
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

/** What belongs to the signed-in user, and the list of games. Runs for each user who signs in. */
export async function loadAccount(): Promise<void> {
  ask(getGames, undefined, { quiet: true }).then(
    (games) => stored.set('GameDatas', games),
    () => undefined,
  );
  stored.set('ISLOGIN', !!stored.get('RefreshTokenKey'));
}

/** The server no longer knows the login. */
export function endLogin(): void {
  stored.change({ ISLOGIN: false, USERINFO: undefined, STEAMINFO: undefined, STEAMINFOWeaponBox: undefined, STEAMINFOBOXMINE: undefined });
}
