import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { Platform } from 'react-native';

/** Longer than a page slides. Until then, iOS ignores the request. */
const SLID = 700;

let wanted = OrientationLock.PORTRAIT_UP;
const apply = () => void lockAsync(wanted).catch(() => undefined);

function lock(orientation: OrientationLock): void {
  wanted = orientation;
  apply();
  if (Platform.OS === 'ios') setTimeout(apply, SLID);
}

/** The app is in portrait. Signatures and games use landscape. */
export const lockPortrait = (): void => lock(OrientationLock.PORTRAIT_UP);
export const lockLandscape = (): void => lock(OrientationLock.LANDSCAPE);
