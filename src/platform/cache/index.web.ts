/** A browser looks after its own cache. */
export const getCacheSize = (): string => '0 KB';
export const clearCache = async (): Promise<void> => undefined;
