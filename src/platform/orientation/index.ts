import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { Platform } from 'react-native';

let wanted: OrientationLock;

function lock(orientation: OrientationLock): void {
  wanted = orientation;
  const apply = () => void lockAsync(wanted).catch(() => undefined);
  apply();
  // While a page slides, iOS ignores the request.
  if (Platform.OS === 'ios') setTimeout(apply, 700);
}

/** The app is in portrait. Signatures and games use landscape. */
export const lockPortrait = (): void => lock(OrientationLock.PORTRAIT_UP);
export const lockLandscape = (): void => lock(OrientationLock.LANDSCAPE);
