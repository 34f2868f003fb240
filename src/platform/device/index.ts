import { Platform } from 'react-native';
import { getAndroidId, getIosIdForVendorAsync } from 'expo-application';
import { isDevice, modelName, osVersion } from 'expo-device';
import { getLocales } from 'expo-localization';

/** The language that the phone is set to, such as "zh" or "en". */
export const getDeviceLanguage = (): string => getLocales()[0]?.languageCode ?? 'en';

export const getDeviceModel = (): string => modelName ?? '';
export const getSystemVersion = (): string => osVersion ?? '';
export const getOwnDeviceId = async (): Promise<string> =>
  Platform.OS === 'ios' ? ((await getIosIdForVendorAsync()) ?? '') : getAndroidId();
export const isEmulator = (): boolean => !isDevice;
