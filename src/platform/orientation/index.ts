import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { Platform } from 'react-native';

let wanted: OrientationLock;

function lock(orientation: OrientationLock): void {
  wanted = orientation;
  const apply = () => void lockAsync(wanted).catch(() => undefined);
  apply();
  // iOS ignores the request while a page is sliding in.
  if (Platform.OS === 'ios') setTimeout(apply, 700);
}

/** Locks the app in portrait. Only signatures and games use landscape. */
export const lockPortrait = (): void => lock(OrientationLock.PORTRAIT_UP);
export const lockLandscape = (): void => lock(OrientationLock.LANDSCAPE);
