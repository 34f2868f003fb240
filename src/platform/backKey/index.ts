import { BackHandler } from 'react-native';
import type { Navigation } from './types';

/** Handles Android's back key. The last added handler runs first, and returns `true` if it has handled the key. */
export function onBackKey(handle: () => boolean): () => void {
  // Wrapped in a new function, since React Native adds the same function only once: removing one subscription would
  // remove all.
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => handle());
  return () => subscription.remove();
}

/** Phones have no browser history. */
export const followNavigation = (_navigation: Navigation) => (): void => undefined;
