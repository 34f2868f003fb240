import { NativeModules } from 'react-native';

interface CrashModule {
  initBuglyWithVersion: (version: string) => void;
  setBuglyUserID: (userId: string) => void;
}

/** Reports native crashes, which JavaScript can't catch. Only release builds include the module. */
const module = NativeModules.ZelBugly as CrashModule | undefined;

export const initBuglyWithVersion = (version: string): void => module?.initBuglyWithVersion(version);
/** Adds the user's id to later reports; empty if nobody is signed in. */
export const setBuglyUserID = (userId: string): void => module?.setBuglyUserID(userId);
