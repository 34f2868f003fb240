import { BackHandler, Platform } from 'react-native';

/** iOS doesn't allow that an app closes itself. */
export const canLeaveApp = (): boolean => Platform.OS === 'android';

/** Closes the app, where it can. */
export function leaveApp(): boolean {
  if (!canLeaveApp()) return false;
  BackHandler.exitApp();
  return true;
}
