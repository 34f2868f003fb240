import { Linking } from 'react-native';

/** The link that the system has started the app with. */
export const startLink = (): Promise<string | null> => Linking.getInitialURL().catch(() => null);

/** Hears the links that the system hands over while the app runs. Answers how to stop. */
export function onLink(listener: (link: string) => void): () => void {
  const handle = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => handle.remove();
}
