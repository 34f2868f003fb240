import { useLayoutEffect } from 'react';
import { Router, useScreenKey } from './router';

/** By the screen's key. */
const subjects = new Map<string, string>();

/**
 * Names what this screen shows at the moment, where that changes while the screen stays: the page of a pager, a tab, an exterior.
 * What was begun for another subject opens nothing any more (`unlessLeft`).
 */
export function useSubject(subject: string): void {
  const screen = useScreenKey();
  useLayoutEffect(() => {
    subjects.set(screen, subject);
    return () => void subjects.delete(screen);
  }, [screen, subject]);
}

/** The screen in front and its subject: another value once the user has gone elsewhere. */
export function getSubjectInFront(): string {
  const screen = Router.getCurrentKey() ?? '';
  return `${screen} ${subjects.get(screen) ?? ''}`;
}
