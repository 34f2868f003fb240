/** A phone has no page: the service's address is a setting there. */
export const pageOrigin = '';

/** Whether there is a mouse, which can't swipe. */
export const hasMouse = (): boolean => false;

/** A phone's code comes compiled. */
export const prepareNextStart = (): void => undefined;
