import { Linking } from 'react-native';
import { storage } from '@/platform/storage';

const RESTARTED = 'RestartedKey';

/** The app is about to restart itself, or could not. */
export const noteRestart = (isRestarting: boolean): void =>
  storage.write({ [RESTARTED]: isRestarting ? '1' : undefined });

/** The link that started the app. The systems still name it after the app has restarted itself. */
export async function startLink(): Promise<string | null> {
  const isRestarted = !!storage.read(RESTARTED);
  if (isRestarted) noteRestart(false);
  return isRestarted ? null : Linking.getInitialURL().catch(() => null);
}

/** Listens for links that are opened while the app runs. Returns the function that stops it. */
export function onLink(listener: (link: string) => void): () => void {
  const handle = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => handle.remove();
}
