/** All small functions in one place. Import each one from its own file: this list only helps to find them. */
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
