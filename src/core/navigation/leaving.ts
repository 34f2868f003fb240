import { useEffect } from 'react';
import { getGame, openIn } from '@/core/account/selectedGame';
import { emit } from '@/core/events';
import type { StoredPage } from '@/core/store';
import { Router, useScreenKey } from './router';
import { holds } from './stack';

/** The key of its screen for each field with something that the user has entered. */
const entered = new Map<object, string>();

/** Notes that the user has entered something here, which would be lost with the screen. */
export function useEntered(isEntered: boolean): void {
  const screen = useScreenKey();
  useEffect(() => {
    if (!isEntered) return undefined;
    const field = {};
    entered.set(field, screen);
    return () => void entered.delete(field);
  }, [isEntered, screen]);
}

/** Whether a page holds something that the user has entered. */
export const hasEntered = (route: Parameters<typeof holds>[0]): boolean =>
  [...entered.values()].some((key) => holds(route, key));

/**
 * Goes where a notice or a link leads. A main tab closes every page above it: the user is asked first if one holds something entered, is a
 * dialog, or doesn't close by a swipe either, such as a contract that is being signed.
 */
export function leaveFor(name: string, go: () => void): void {
  const isUnfinished = Router.closedBy(name).some(
    (route) =>
      Router.isOverlay(route.name) ||
      Router.screenOf(route.name as never)?.options.gestureEnabled === false ||
      hasEntered(route),
  );
  if (isUnfinished) emit('AskToLeave', { go });
  else go();
}

/**
 * Opens a page above what is there, such as a form that is being filled in. If it is in front already, it starts anew: it may be about another
 * game, or searched. By default it is about the same game.
 */
export function openAbove([name, params]: StoredPage, game = getGame()): void {
  const isInFront = Router.isInFront(name, params);
  const open = () => (isInFront ? Router.openAnew : Router.push)(name as never, params as never);
  leaveFor(name, () => openIn(game, open));
}
