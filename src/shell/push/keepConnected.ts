import { AppState, Platform } from 'react-native';
import { callApi } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { reload } from '@/core/net/reload';
import { generateUserEqumentOriginId } from '@/core/account/device';
import { VorletSystemID } from '@/core/settings';
import { onUserChange, session } from '@/core/login/session';
import { stored } from '@/core/store';
import { saveVisit } from '@/core/api/push';
import type { UserInfo } from '@/core/api/user';
import { createDispatcher } from './dispatch';
import { VorletSocketManager } from './VorletSocketManager';

const LOOK_AFTER = 60_000;
/** The delay before a new connection joins a group, in milliseconds, since the hub needs a moment. */
const JOIN_AFTER = 500;
/**
 * If there was no connection for longer than this, in milliseconds, the screens reload, since they may have missed a
 * push.
 */
const PROMPT = 1000;

/** The phone's local time, such as "2025-06-01 09:30:00". */
function localTime(): string {
  const now = Date.now() - new Date().getTimezoneOffset() * 60_000;
  return new Date(now).toISOString().slice(0, 19).replace('T', ' ');
}

/** Reports once a day that the user has opened the app. The day is that of the phone. */
async function reportVisit(): Promise<void> {
  const now = localTime();
  if (stored.get('UserFirstOpenAppTimeKey')?.slice(0, 10) === now.slice(0, 10)) return;
  await callApi(
    saveVisit,
    {
      sourceType: Platform.OS === 'android' ? 3 : 4,
      systemConfigId: VorletSystemID,
      clientId: await generateUserEqumentOriginId(),
    },
    { quiet: true },
  );
  stored.set('UserFirstOpenAppTimeKey', now);
}

const teamOf = (user: UserInfo | undefined): string => String(user?.SpbInfo?.TeamId ?? '');

/**
 * Keeps the signed-in user connected to the push hub while the app is in the foreground. Returns a function that stops
 * it.
 */
export function keepConnected(): () => void {
  let manager: VorletSocketManager | undefined;
  const userId = session.owner;
  let team = teamOf(session.user);
  let key = session.user?.UserToken;
  /** Since when pushes may have been missed; 0 after a lost connection, whose end is unknown. */
  let since = Date.now();

  const joinTeam = (connected: VorletSocketManager) => {
    if (team && connected.getConnectState() === 'Connected') void connected.joinGroup(team);
  };

  /** Reconnects if the key in the user's record has changed, and joins the group of a new team. */
  const followUser = async () => {
    const user = session.user;
    if (!user || user.UserId !== userId) return;
    const last = team;
    team = teamOf(user);
    if (user.UserToken !== key) {
      key = user.UserToken;
      if (manager) connect();
      return;
    }
    if (team === last) return;
    if (last) await manager?.removeGroup(last);
    if (team) await manager?.joinGroup(team);
  };

  const dispatcher = createDispatcher();

  const disconnect = () => {
    const state = manager?.getConnectState();
    if (state) since = state === 'Connected' ? Date.now() : 0;
    manager?.stop();
    manager = undefined;
  };
  const connect = () => {
    disconnect();
    const made = new VorletSocketManager({
      connected: () => {
        // The hub never repeats a push, so the screens reload.
        if (Date.now() - since > PROMPT) reload();
        setTimeout(() => joinTeam(made), JOIN_AFTER);
      },
      freeMsg: dispatcher.handle,
    });
    manager = made;
    void made.start();
    // Reported here too, since the app may stay in memory for days.
    reportVisit().catch(() => undefined);
  };
  const check = () => {
    if (manager?.getConnectState() === 'Disconnected') connect();
  };

  const appState = AppState.addEventListener('change', (now) => {
    if (now === 'background') disconnect();
    else if (now === 'active' && !manager) connect();
  });
  // Also checks at intervals: if a response was lost, the connection would stay in its starting state.
  const timer = setInterval(() => {
    if (manager && manager.getConnectState() !== 'Connected') connect();
  }, LOOK_AFTER);
  // Reconnects at once when the network is back, not at the next interval.
  const unlisten = connection.onReturn(check);
  const unfollow = onUserChange(() => void followUser());

  connect();
  return () => {
    appState.remove();
    clearInterval(timer);
    unlisten();
    unfollow();
    dispatcher.stop();
    disconnect();
  };
}
