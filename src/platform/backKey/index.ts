import { BackHandler } from 'react-native';
import type { Navigation } from './types';

/** Handles Android's back key. The handler that was added last runs first; `true` means that it has dealt with the key. */
export function onBackKey(handle: () => boolean): () => void {
  // React Native adds the same function only once, and the first to end would end it for all.
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => handle());
  return () => subscription.remove();
}

/** Only browsers have a history. */
export const followNavigation = (_navigation: Navigation) => (): void => undefined;
