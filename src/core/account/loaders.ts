import { getGames, type GameInfo } from '@/core/api/games';
import { getUser, getUserFundInfo, type UserInfo } from '@/core/api/user';
import { callApi, emptyResponse, type CallOptions } from '@/core/net/callApi';
import { emit, listen } from '@/core/events';
import { keepUser, session } from '@/core/login/session';
import { stored } from '@/core/store';

/** Reloads the signed-in user's record and stores it. */
export async function getUserInfoData(options?: CallOptions): Promise<UserInfo> {
  const user = await callApi(getUser, { isSync: 1 }, options);
  if (!user) throw emptyResponse();
  keepUser(user);
  return user;
}

/** Screens and the push hub read the user's record from the store: it loads again after changes, like the queries of the screen in front. */
export const followChanges = (): (() => void) =>
  listen('DataChangedNoti', () => {
    if (session.isSignedIn) getUserInfoData({ quiet: true }).catch(() => undefined);
  });

/** Home shows a dialog about a defaulted rent order, until the user has answered it in this run. */
export function announceDefaultedOrder({ HasDefaultedRentOrder, DefaultedRentOrderNum }: UserInfo): void {
  if (HasDefaultedRentOrder && stored.get('ISFRISTIN'))
    emit('DefaultRentOrderNoti', { orderId: DefaultedRentOrderNum });
}

/** Like `getUserInfoData`, and announces a defaulted rent order. */
export async function getUserInfo(options?: CallOptions): Promise<UserInfo> {
  const user = await getUserInfoData(options);
  announceDefaultedOrder(user);
  return user;
}

/** Reloads and stores what the user has on the platform: the Mine tab shows it. */
export async function loadFunds(options?: CallOptions): Promise<void> {
  const funds = await callApi(getUserFundInfo, undefined, options);
  if (!funds) throw emptyResponse();
  stored.set('FUNdINFO', funds);
}

/** Loads and stores the list of games. When no game is selected yet, selects the first. */
export async function GetDafaultGames(options: CallOptions = { quiet: true }): Promise<GameInfo | undefined> {
  const games = await callApi(getGames, undefined, options);
  if (!games) throw emptyResponse();
  const selected = stored.get('SELECTGAME') ?? games[0];
  stored.change({ GameDatas: games, SELECTGAME: selected });
  return selected;
}
