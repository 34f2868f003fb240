/** All small functions in one place. Import each one from its own file: this list only helps to find them. */
export * from '@/core/checks';
export * from '@/core/device';
export * from '@/core/html';
export * from '@/core/money';
export * from '@/core/navigation';
export * from '@/core/pictures';
export * from '@/core/selectedGame';
export * from '@/core/steam';
export * from '@/core/tags';
export * from '@/core/time';
export * from '@/core/timeTexts';
export * from '@/core/typing';
export * from '@/platform/system';
export { getDeviceLanguage } from '@/platform/device';
