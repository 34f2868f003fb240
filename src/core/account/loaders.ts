import { getGames, type GameInfo } from '@/core/api/games';
import { getUser, type UserInfo } from '@/core/api/user';
import { callApi, emptyResponse, type CallOptions } from '@/core/net/callApi';
import { emit, listen } from '@/core/events';
import { keepUser, onLoginElsewhere, session } from '@/core/login/session';
import { stored } from '@/core/store';

/** Home shows a dialog about a defaulted rent order, until the user has answered it in this run. */
export function announceDefaultedOrder({ HasDefaultedRentOrder, DefaultedRentOrderNum }: UserInfo): void {
  if (HasDefaultedRentOrder && stored.get('ISFRISTIN'))
    emit('DefaultRentOrderNoti', { orderId: DefaultedRentOrderNum });
}

/** Loads and stores the signed-in user's record. */
export async function getUserInfo(options?: CallOptions): Promise<UserInfo> {
  const user = await callApi(getUser, { isSync: 1 }, options);
  if (!user) throw emptyResponse();
  keepUser(user);
  return user;
}

/**
 * Keeps the stored record current: it loads again after every change, so no screen has to. Much of what reads it isn't a component, such as
 * the push hub.
 */
export function followChanges(): () => void {
  const load = () => {
    if (session.isSignedIn) getUserInfo({ quiet: true }).catch(() => undefined);
  };
  const ends = [
    listen('DataChangedNoti', load),
    // This browser tab may have stored the last user's record over theirs at the same moment.
    onLoginElsewhere(load),
  ];
  return () => ends.forEach((end) => end());
}

/** Loads and stores the list of games. When no game is selected yet, selects the first. */
export async function GetDafaultGames(options: CallOptions = { quiet: true }): Promise<GameInfo | undefined> {
  const games = await callApi(getGames, undefined, options);
  if (!games) throw emptyResponse();
  const selected = stored.get('SELECTGAME') ?? games[0];
  stored.change({ GameDatas: games, SELECTGAME: selected });
  return selected;
}
