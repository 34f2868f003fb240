import { lockAsync, OrientationLock } from 'expo-screen-orientation';

/** The app is in portrait. Signatures and games use landscape. */
export const lockPortrait = (): void => void lockAsync(OrientationLock.PORTRAIT_UP).catch(() => undefined);
export const lockLandscape = (): void => void lockAsync(OrientationLock.LANDSCAPE).catch(() => undefined);
