/** A window has the shape that its user gives it. */
export const lockPortrait = (): void => undefined;
export const lockLandscape = (): void => undefined;
