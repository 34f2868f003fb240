import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { Linking, Platform } from 'react-native';
import { LONGEST, type NoPosition, type Position } from './types';

export type { NoPosition, Position } from './types';

/** Whether the app can read the phone's position. The permission "while the app is in use" is enough. */
export const mayLocate = async (): Promise<boolean> =>
  (await getForegroundPermissionsAsync().catch(() => undefined))?.granted ?? false;

/** The highest age of a position, since the phone may have moved. */
const RECENT = { maxAge: 10 * 60_000 };

/** The phone's position. Asks the user for the permission first. */
export async function getPosition(): Promise<Position | NoPosition> {
  const permission = await requestForegroundPermissionsAsync().catch(() => undefined);
  if (!permission?.granted) return permission?.canAskAgain ? 'denied' : 'blocked';
  if (!(await hasServicesEnabledAsync())) return 'off';
  const found = await Promise.race([
    getCurrentPositionAsync({
      accuracy: Platform.OS === 'ios' ? Accuracy.High : Accuracy.Balanced,
      // Android's dialog for a higher accuracy is part of Google's services, and fails on phones without them.
      mayShowUserSettingsDialog: false,
    }).catch(() => getLastKnownPositionAsync(RECENT).catch(() => null)),
    new Promise<null>((resolve) => setTimeout(() => resolve(null), LONGEST)),
  ]);
  return found ? { latitude: found.coords.latitude, longitude: found.coords.longitude } : 'late';
}

/** Opens the system's settings for this app. */
export const openLocationSettings = (): void => void Linking.openSettings().catch(() => undefined);
