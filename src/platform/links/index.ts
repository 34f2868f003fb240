import { Linking } from 'react-native';
import { storage } from '@/platform/storage';

const RESTARTED = 'RestartedKey';

/** Call it before the app restarts itself, and if the restart has failed. */
export const noteRestart = (isRestarting: boolean): void =>
  storage.write({ [RESTARTED]: isRestarting ? '1' : undefined });

/**
 * The link that has started the app. After a restart of the app, the system still returns the old link, which is
 * ignored.
 */
export async function startLink(): Promise<string | null> {
  const isRestarted = !!storage.read(RESTARTED);
  if (isRestarted) noteRestart(false);
  return isRestarted ? null : Linking.getInitialURL().catch(() => null);
}

/** Listens for links that are opened while the app is running. Returns a function that stops it. */
export function onLink(listener: (link: string) => void): () => void {
  const handle = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => handle.remove();
}
