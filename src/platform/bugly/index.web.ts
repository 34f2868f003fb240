/** A page has no code but its scripts. */
export const initBuglyWithVersion = (_version: string): void => undefined;
export const setBuglyUserID = (_userId: string): void => undefined;
