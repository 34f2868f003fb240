import { createContext, useContext } from 'react';
import { t } from '@/core/i18n/texts';
import { forgetEntered } from './entered';
import { askOn, type Question } from './questions';
import { Router, ThisRoute } from './router';

/** Whether the surrounding page shows, where there are several side by side. */
export const SidePageShows = createContext((): boolean => true);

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
  /**
   * Opens a dialog, and resolves with whether the user has agreed. They haven't if the page closes meanwhile, or if they have turned to another
   * one beside it before the dialog opens.
   */
  ask: (question: Parameters<typeof askOn>[1]) => Promise<boolean>;
  /** The same with a single button, for what the user only has to know. */
  tell: (message: Question) => Promise<boolean>;
}

function pageOf(key: string, isShown = () => true): OpenPage {
  // What lies above all pages, such as a notice, has no key.
  const isInFront = () => isShown() && (!key || Router.isShown(key));
  const ask: OpenPage['ask'] = async (question) => isShown() && askOn(key, question);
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
    ask,
    tell: (message) => ask({ sure: t('got_it'), ...message, cancel: '' }),
  };
}

/** The page of this component. The React compiler memoises hooks that call hooks: `use` isn't one. */
export const usePage = (): OpenPage => pageOf(useContext(ThisRoute).key, useContext(SidePageShows));

/** The page that the user is on, for what doesn't begin in a component. */
export const frontPage = (): OpenPage => pageOf(Router.getCurrentKey() ?? '');
