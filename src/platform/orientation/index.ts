import { lockAsync, OrientationLock } from 'expo-screen-orientation';

/** The app stands upright; signing and games lie on their side. */
export const lockPortrait = (): void => void lockAsync(OrientationLock.PORTRAIT_UP).catch(() => undefined);
export const lockLandscape = (): void => void lockAsync(OrientationLock.LANDSCAPE).catch(() => undefined);
