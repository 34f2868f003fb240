/** A page can't read or clear the cookies of a page in its frame. */
export const clearCookies = async (): Promise<void> => undefined;
