import type { Opening } from './types';

/** A browser can't tell whether an app is installed. */
export const openGroup = (_number: string): Promise<Opening> => Promise.resolve('missing');

export const openGroupPage = (address: string): Promise<unknown> =>
  Promise.resolve(window.open(address, '_blank', 'noopener'));
