import { use } from 'react';
import { SidePageShows } from '@/core/net/reload';
import { forgetEntered } from './entered';
import { Router, ThisRoute } from './router';

/** A page, as its actions see it. An answer may come late: it opens nothing once the user has left the page. */
export interface OpenPage {
  readonly key: string;
  /** Whether the user still is on it. */
  isInFront: () => boolean;
  push: typeof Router.push;
  navigate: typeof Router.navigate;
  /** This page is done and closes, also when the user has left it. If the other is open already, it starts anew. */
  replace: typeof Router.push;
  /** Closes this page, and no other. */
  close: () => void;
}

function pageOf(key: string, isShown = () => true): OpenPage {
  // What lies above all pages, such as a notice, has no key.
  const isInFront = () => isShown() && (!key || Router.isShown(key));
  return {
    key,
    isInFront,
    push: (...opening) => {
      if (isInFront()) Router.push(...(opening as [never, never]));
    },
    navigate: (...opening) => {
      if (isInFront()) Router.navigate(...(opening as [never, never]));
    },
    replace: (...opening) => {
      forgetEntered(key);
      if (isInFront()) Router.openAnew(...(opening as [never, never]));
      Router.close(key);
    },
    close: () => Router.close(key),
  };
}

/** The page of this component. */
export const usePage = (): OpenPage => pageOf(use(ThisRoute).key, use(SidePageShows));

/** The page that the user is on, for what doesn't begin in a component. */
export const frontPage = (): OpenPage => pageOf(Router.getCurrentKey() ?? '');
