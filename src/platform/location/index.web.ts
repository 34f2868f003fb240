import { LONGEST, type NoPosition, type Position } from './types';

export type { NoPosition, Position } from './types';

/** Whether the page can read the device's position. */
export async function mayLocate(): Promise<boolean> {
  const permission = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  return permission?.state === 'granted';
}

/** The device's position. The browser asks the user for the permission first. */
export const getPosition = (): Promise<Position | NoPosition> =>
  new Promise((resolve) => {
    if (!navigator.geolocation) return resolve('blocked');
    // Needed because the browser's question has no timeout.
    const timer = setTimeout(() => resolve('late'), LONGEST + 5000);
    const end = (found: Position | NoPosition) => {
      clearTimeout(timer);
      resolve(found);
    };
    return navigator.geolocation.getCurrentPosition(
      ({ coords }) => end({ latitude: coords.latitude, longitude: coords.longitude }),
      ({ code, TIMEOUT }) => end(code === TIMEOUT ? 'late' : 'blocked'),
      { timeout: LONGEST },
    );
  });

/** A page can't open the browser's settings. */
export const openLocationSettings = (): void => undefined;
