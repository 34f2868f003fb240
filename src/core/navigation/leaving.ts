import { use, useEffect, useEffectEvent } from 'react';
import { findGame, getCurrentGame, getGame, openIn } from '@/core/account/selectedGame';
import type { Id } from '@/core/helpers/sameId';
import { useShared } from '@/core/shared';
import type { StoredPage } from '@/core/store';
import { askToLeave, entered, hasEntered } from './entered';
import { Router, ThisRoute } from './router';
import { nextMoment, ThisForm } from './sending';
import { holds, rootRoutes } from './stack';

export { hasEntered };

/**
 * Notes that the user has entered something here, which would be lost with the screen. Pass a function where that also changes on screens
 * above, since a covered screen doesn't re-render.
 */
export function useEntered(isEntered: boolean | (() => boolean)): void {
  const { key: screen } = use(ThisRoute);
  const form = use(ThisForm).id;
  useEffect(() => {
    if (!isEntered) return undefined;
    const field = { screen, form, isEntered: isEntered === true ? () => true : isEntered };
    entered.set([...entered.get(), field]);
    return () => entered.set(entered.get().filter((each) => each !== field));
  }, [isEntered, screen, form]);
}

/** When something was last entered on each screen. */
const latestEntries = new Map<string, number>();
/** Notes that the user enters something just now. All inputs do so by themselves. */
export const noteEntry = (screen: string): void => void latestEntries.set(screen, nextMoment());
/** `moment`: from `nextMoment`. */
export const hasEnteredSince = (screen: string, moment = 0): boolean => (latestEntries.get(screen) ?? 0) > moment;

/** The keys of the screens that hold something that the user has entered. */
export const useEnteredScreens = (): string =>
  useShared(entered, (fields) => [...new Set(fields.map(({ screen }) => screen))].join());

/** Whether this screen holds something that the user has entered. While `asks` is false, nothing re-renders for it. */
export function useIsEntered(asks: boolean): boolean {
  const { key } = use(ThisRoute);
  return useShared(entered, () => asks && hasEntered({ key }));
}

/** For a tap beside a dialog: asks first if the user has entered something in it. */
export function leaveForm(id: number, close: () => void): void {
  if (entered.get().some(({ form }) => form === id)) void askToLeave(close);
  else close();
}

/** Each tells whether something is selected on its screen. */
const selections = new Set<{ screen: string; isSelecting: () => boolean }>();

/** Says whether the user has selected something here. All selections and form pages do so by themselves. */
export function useSelecting(isSelecting: () => boolean): void {
  const { key: screen } = use(ThisRoute);
  const latest = useEffectEvent(isSelecting);
  useEffect(() => {
    const own = { screen, isSelecting: () => latest() };
    selections.add(own);
    return () => void selections.delete(own);
  }, [screen]);
}

/**
 * Goes where a notice or a link leads. A main tab closes every page above it: the user is asked first if one holds something entered or
 * selected, is a dialog, or doesn't close by a swipe either, such as a contract that is being signed. With another `game`, the lists of the main
 * tabs begin anew, too.
 */
export function leaveFor(name: string, go: () => void, game?: Id): void {
  const next = findGame(game)?.SteamGameID;
  const isOtherGame = !!next && next !== getCurrentGame()?.SteamGameID;
  const isUnfinished = (isOtherGame ? rootRoutes() : Router.closedBy(name)).some(
    (route) =>
      Router.isOverlay(route.name) ||
      Router.screenOf(route.name as never)?.options.gestureEnabled === false ||
      hasEntered(route) ||
      [...selections].some(({ screen, isSelecting }) => holds(route, screen) && isSelecting()),
  );
  if (isUnfinished) void askToLeave(go);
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
