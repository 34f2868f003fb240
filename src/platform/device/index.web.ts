import release from './version.json';

export const appVersion = release.version;
export const buildVersion = String(release.build);

/** The language that the browser is set to, such as "zh-CN" or "en-US". */
export const getDeviceLanguage = (): string => navigator.language || 'en';
/** Whether the browser's language uses a decimal comma. */
export const hasDecimalComma = (): boolean => (1.5).toLocaleString().includes(',');

export const getDeviceModel = (): string => '';
export const getSystemVersion = (): string => '';
export const getOwnDeviceId = async (): Promise<string> => '';
export const isEmulator = (): boolean => false;
