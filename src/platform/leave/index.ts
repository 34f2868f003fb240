import { BackHandler, Platform } from 'react-native';

/** Closes the app. iOS doesn't allow that. */
export function leaveApp(): boolean {
  if (Platform.OS !== 'android') return false;
  BackHandler.exitApp();
  return true;
}
