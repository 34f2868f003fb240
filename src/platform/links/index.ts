import { Linking } from 'react-native';

/** The link that started the app. */
export const startLink = (): Promise<string | null> => Linking.getInitialURL().catch(() => null);

/** Listens for links that are opened while the app runs. Returns the function that stops it. */
export function onLink(listener: (link: string) => void): () => void {
  const handle = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => handle.remove();
}
