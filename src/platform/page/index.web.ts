/** The address that the app was loaded from: the local service serves the app, too. */
export const pageOrigin: string = location.origin;
