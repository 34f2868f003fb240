import { Platform } from 'react-native';
import { getAndroidId, getIosIdForVendorAsync, nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { isDevice, modelName, osVersion } from 'expo-device';
import { getLocales } from 'expo-localization';

/** The version of the installed build. Its JavaScript can be newer. */
export const appVersion = nativeApplicationVersion ?? '';
export const buildVersion = nativeBuildVersion ?? '';

/** The language that the phone is set to, such as "zh" or "en". */
export const getDeviceLanguage = (): string => getLocales()[0]?.languageCode ?? 'en';
/** Whether the phone's region uses a decimal comma, in which case the keyboard for amounts has no point. */
export const hasDecimalComma = (): boolean => getLocales()[0]?.decimalSeparator === ',';

export const getDeviceModel = (): string => modelName ?? '';
export const getSystemVersion = (): string => osVersion ?? '';
export const getOwnDeviceId = async (): Promise<string> =>
  Platform.OS === 'ios' ? ((await getIosIdForVendorAsync()) ?? '') : getAndroidId();
export const isEmulator = (): boolean => !isDevice;
