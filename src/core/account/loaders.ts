import { getGames, type GameInfo } from '@/core/api/games';
import { getUser, type UserInfo } from '@/core/api/user';
import { callApi, type CallOptions } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { stored } from '@/core/store';

/** Loads the signed-in user's record anew, and keeps it. */
export async function getUserInfoData(options?: CallOptions): Promise<UserInfo> {
  const user = await callApi(getUser, { isSync: 1 }, options);
  stored.set('USERINFO', user);
  return user;
}

/** Home offers a rent order in default, until the user has answered it in this run. */
export function announceDefaultedOrder({ HasDefaultedRentOrder, DefaultedRentOrderNum }: UserInfo): void {
  if (HasDefaultedRentOrder && stored.get('ISFRISTIN'))
    emit('DefaultRentOrderNoti', { orderId: DefaultedRentOrderNum });
}

/** As `getUserInfoData`, and tells home of a rent order in default. */
export async function getUserInfo(options?: CallOptions): Promise<UserInfo> {
  const user = await getUserInfoData(options);
  announceDefaultedOrder(user);
  return user;
}

/** The games of the market. The first becomes the selected one where none is. */
export async function GetDafaultGames(): Promise<GameInfo | undefined> {
  const games = await callApi(getGames, undefined, { quiet: true });
  const selected = stored.get('SELECTGAME') ?? games[0];
  stored.change({ GameDatas: games, SELECTGAME: selected });
  return selected;
}
