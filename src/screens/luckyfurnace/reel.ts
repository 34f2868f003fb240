/** The width of a cell, and the distance between the starts of two cells. */
export const CELL = 110;
export const PITCH = 120;

/** The index of the entry at which the reel stops. Later entries only fill the strip. */
export const STOP = 29;

/** The distance that the reel moves, so that the entry stops in the middle of a window of this width. */
export const stopAt = (width: number): number => STOP * PITCH - (width - PITCH) / 2;
