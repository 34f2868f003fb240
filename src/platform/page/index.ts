/** Only browsers load the app from the service. On phones its address is a setting. */
export const pageOrigin = '';

/** Whether there is a mouse: it can't swipe. */
export const hasMouse = (): boolean => false;

/** On phones the code is compiled at build time. */
export const prepareNextStart = (): void => undefined;
