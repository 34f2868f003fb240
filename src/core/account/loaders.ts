import { useEffect, useState } from 'react';
import { QueryObserver, type QueryFunctionContext } from '@tanstack/react-query';
import { getGames, type GameInfo } from '@/core/api/games';
import { getUser, type UserInfo } from '@/core/api/user';
import { callApi, showingFailures, type CallOptions } from '@/core/net/callApi';
import { queryClient } from '@/core/net/queryClient';
import { askAnew } from '@/core/net/reload';
import { emit } from '@/core/events';
import { keepUser, onLoginElsewhere, session, useIsSignedIn } from '@/core/login/session';
import { stored } from '@/core/store';

/** Home shows a dialog about a defaulted rent order, until the user has answered it in this run. */
export function announceDefaultedOrder({ HasDefaultedRentOrder, DefaultedRentOrderNum }: UserInfo): void {
  if (HasDefaultedRentOrder && stored.get('ISFRISTIN'))
    emit('DefaultRentOrderNoti', { orderId: DefaultedRentOrderNum });
}

const userQuery = {
  queryKey: [getUser.path],
  queryFn: async ({ signal }: QueryFunctionContext) => {
    const user = await callApi(getUser, { isSync: 1 }, { quiet: true, signal });
    keepUser(user);
    return user;
  },
};

/** Loads and stores the signed-in user's record. Of several requests only the latest counts, for all that wait. */
export function getUserInfo({ quiet }: Pick<CallOptions, 'quiet'> = {}): Promise<UserInfo> {
  const query = queryClient.getQueryCache().build(queryClient, queryClient.defaultQueryOptions(userQuery));
  const load = () => query.fetch(undefined, { cancelRefetch: true });
  return quiet ? load() : showingFailures(load);
}

/**
 * For pages that go by what another phone or the staff may have changed in the user's record: loads it once they open. Says whether
 * `useUser()` has it by now; where it can't be had, the record from before counts.
 */
export function useLatestUser(): boolean {
  const isSignedIn = useIsSignedIn();
  // A login brings the record with it.
  const [isLatest, setLatest] = useState(!isSignedIn);
  useEffect(() => {
    if (isLatest) return;
    void getUserInfo({ quiet: true })
      .catch(() => undefined)
      .then(() => setLatest(true));
  }, [isLatest]);
  return isLatest;
}

/** Replaces fields of the user's record, after the server has confirmed them. */
export function editUser(news: Partial<UserInfo>): void {
  const { user } = session;
  if (user) keepUser({ ...user, ...news });
  askAnew(userQuery);
}

/**
 * Keeps the stored record current: after every change it loads again, like what is on the screen. Much of what reads it isn't a component,
 * such as the push hub.
 */
export function followChanges(): () => void {
  const record = new QueryObserver(queryClient, {
    ...userQuery,
    enabled: () => session.isSignedIn,
    initialData: () => session.user,
    initialDataUpdatedAt: 0,
  });
  const ends = [
    record.subscribe(() => undefined),
    // This browser tab may have stored the last user's record over theirs at the same moment.
    onLoginElsewhere(() => {
      if (session.isSignedIn) getUserInfo({ quiet: true }).catch(() => undefined);
    }),
  ];
  return () => ends.forEach((end) => end());
}

/** Loads and stores the list of games. When no game is selected yet, selects the first. */
export async function GetDafaultGames(options: CallOptions = { quiet: true }): Promise<GameInfo | undefined> {
  const answer = await callApi(getGames, undefined, options);
  // Everything compares games by a text, and some servers send a number.
  const games = answer.map((game) => ({ ...game, SteamGameID: String(game.SteamGameID) }));
  const selected = stored.get('SELECTGAME') ?? games[0];
  // The game of the first start came with the app, which doesn't know the address of the platform's icon.
  const listed = games.find(({ SteamGameID }) => SteamGameID === selected?.SteamGameID);
  const game = listed && listed.GameIcon !== selected?.GameIcon ? listed : selected;
  stored.change({ GameDatas: games, SELECTGAME: game });
  return game;
}
