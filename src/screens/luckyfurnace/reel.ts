/** The cells of the reel, and the distance from one to the next. */
export const CELL = 110;
export const PITCH = 120;

/** It stops at the 30th entry; those behind it only fill the strip. */
export const STOP = 29;

/** How far it runs in a window of this width, so that the entry comes to rest in the middle. */
export const stopAt = (width: number): number => STOP * PITCH - (width - PITCH) / 2;
