export interface Position {
  latitude: number;
  longitude: number;
}

/**
 * Why there is no position. "denied": the user can be asked again; "blocked": only the system's settings can change it;
 * "off": the location service is off; "late": it took too long.
 */
export type NoPosition = 'denied' | 'blocked' | 'off' | 'late';

export const LONGEST = 15_000;
