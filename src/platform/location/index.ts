import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { Linking, Platform } from 'react-native';
import { LONGEST, type NoPosition, type Position } from './types';

export type { NoPosition, Position } from './types';

/** Whether the app may know where the phone is. "While the app is in use" is enough. */
export const mayLocate = async (): Promise<boolean> =>
  (await getForegroundPermissionsAsync().catch(() => undefined))?.granted ?? false;

/** Where the phone is. Asks the user for the permission first. */
export async function getPosition(): Promise<Position | NoPosition> {
  try {
    const permission = await requestForegroundPermissionsAsync();
    if (!permission.granted) return permission.canAskAgain ? 'denied' : 'blocked';
    if (!(await hasServicesEnabledAsync())) return 'off';
    const found = await Promise.race([
      getCurrentPositionAsync({ accuracy: Platform.OS === 'ios' ? Accuracy.High : Accuracy.Balanced }),
      new Promise<undefined>((resolve) => setTimeout(resolve, LONGEST)),
    ]);
    return found ? { latitude: found.coords.latitude, longitude: found.coords.longitude } : 'late';
  } catch {
    return 'blocked';
  }
}

/** The system's settings for this app. */
export const openLocationSettings = (): void => void Linking.openSettings().catch(() => undefined);
