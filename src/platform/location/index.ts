import { getForegroundPermissionsAsync } from 'expo-location';

/** Whether the app may know where the phone is. "While the app is in use" is enough. */
export const mayLocate = async (): Promise<boolean> =>
  (await getForegroundPermissionsAsync().catch(() => undefined))?.granted ?? false;
