/** A web page has no native code. */
export const initBuglyWithVersion = (_version: string): void => undefined;
export const setBuglyUserID = (_userId: string): void => undefined;
