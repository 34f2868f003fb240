/** A page in a frame keeps its cookies in the browser, where nobody else gets at them. */
export const clearCookies = async (): Promise<void> => undefined;
