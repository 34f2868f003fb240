/** The address that the app was loaded from: the local service serves the app, too. */
export const pageOrigin: string = location.origin;

/** Whether there is a mouse, which can't swipe. */
export const hasMouse = (): boolean => matchMedia('(hover: hover)').matches;
