/** Browsers manage their own cache. */
export const getCacheSize = (): string => '0 KB';
export const clearCache = async (): Promise<void> => undefined;
