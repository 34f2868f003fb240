/** All small functions under one name, for callers that know them as `Helper`. New code imports each from its own file. */
export * from './checks';
export * from '@/core/account/device';
export * from './html';
export * from './money';
export * from '@/core/navigation/isContainRouteName';
export * from './pictures';
export * from '@/core/account/selectedGame';
export * from '@/core/account/steam';
export * from './tags';
export * from './time';
export * from './timeTexts';
export * from './typing';
export * from '@/platform/system';
export { getDeviceLanguage } from '@/platform/device';
export { base64ToBlob } from '@/platform/files';
