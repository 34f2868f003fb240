import { BackHandler, Platform } from 'react-native';

/** Ends the app, where a system allows it: iOS leaves that to the user. */
export function leaveApp(): boolean {
  if (Platform.OS !== 'android') return false;
  BackHandler.exitApp();
  return true;
}
