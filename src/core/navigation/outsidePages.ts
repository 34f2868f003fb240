import { serviceOrigin } from '@/core/settings';
import { Router } from './router';

export interface OutsidePageParams {
  address: string;
  title: string;
  /** Called once, with the page's message, or with nothing when it was closed. */
  onEnd: (said: Record<string, unknown> | undefined) => void;
}

/** Our pages send records as JSON. Other messages aren't for the app. */
export function readMessage(text: string): Record<string, unknown> | undefined {
  try {
    const said: unknown = JSON.parse(text);
    return said && typeof said === 'object' && !Array.isArray(said) ? (said as Record<string, unknown>) : undefined;
  } catch {
    return undefined;
  }
}

/** With the local service, what would open an outside app is the address of a page instead. */
export const isOutsidePage = (text: string): boolean => text.startsWith(`${serviceOrigin}/`);

/** Opens a page over the screen. Resolves with its message, or with nothing when it is closed before. */
export const askOutsidePage = (address: string, title: string): Promise<Record<string, unknown> | undefined> =>
  new Promise((onEnd) => {
    Router.push('/OutsidePage', { address, title, onEnd });
    Router.whenClosed('/OutsidePage', () => onEnd(undefined));
  });
