export interface Position {
  latitude: number;
  longitude: number;
}

/**
 * Why there is no position: the user hasn't allowed it yet, or only the system's settings can allow it; the phone's location service is off;
 * or it took too long.
 */
export type NoPosition = 'denied' | 'blocked' | 'off' | 'late';

export const LONGEST = 15_000;
