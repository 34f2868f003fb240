import { BackHandler, Platform } from 'react-native';

/** iOS doesn't allow apps to close themselves. */
export const canLeaveApp = (): boolean => Platform.OS === 'android';

/** Closes the app if possible. Returns whether it can. */
export function leaveApp(): boolean {
  if (!canLeaveApp()) return false;
  BackHandler.exitApp();
  return true;
}
