import type { World } from './world';

/**
 * Small pages in which the service plays an outside company: a person at the screen chooses how it ends.
 * An area adds its own.
 */
export interface Page {
  path: string;
  draw: (query: Record<string, string>, visit: { world: World; origin: string }) => string;
}

export const pages: Page[] = [];

export const escape = (text: string): string => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
