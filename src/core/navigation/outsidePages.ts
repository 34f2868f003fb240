import { serviceOrigin } from '@/core/settings';
import { Router } from './router';

export interface OutsidePageParams {
  address: string;
  title: string;
  /** What the page said, or nothing when it was closed. Called once. */
  onEnd: (said: Record<string, unknown> | undefined) => void;
}

/** What a page of ours says: a record as JSON. Anything else isn't meant for us. */
export function readMessage(text: string): Record<string, unknown> | undefined {
  try {
    const said: unknown = JSON.parse(text);
    return said && typeof said === 'object' && !Array.isArray(said) ? (said as Record<string, unknown>) : undefined;
  } catch {
    return undefined;
  }
}

/** Where the local service plays an outside app, what is meant for that app is the address of a page. */
export const isOutsidePage = (text: string): boolean => text.startsWith(`${serviceOrigin}/`);

/** Opens a page over the screen, and answers what it says; nothing when it is closed before. */
export const askOutsidePage = (address: string, title: string): Promise<Record<string, unknown> | undefined> =>
  new Promise((onEnd) => {
    Router.push('/OutsidePage', { address, title, onEnd });
    Router.whenClosed('/OutsidePage', () => onEnd(undefined));
  });
