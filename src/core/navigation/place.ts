import { useEffect, useId, useLayoutEffect } from 'react';
import { shownFailure } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import { Router, useScreenKey } from './router';
import { navigationRef } from './stack';
import { SHOWS_AFTER } from './sending';

/** What the parts of each screen show at the moment, by the screen's key: a listing, an open question. */
const shown = new Map<string, ReadonlyMap<string, unknown>>();

/** Says what a part of a screen shows now; `undefined` for nothing. */
export function nowShows(screen: string, part: string, what: unknown): void {
  const parts = new Map(shown.get(screen));
  if (what === undefined) parts.delete(part);
  else parts.set(part, what);
  if (parts.size) shown.set(screen, parts);
  else shown.delete(screen);
}

/**
 * Names what this screen shows at the moment, where that changes while the screen stays: a listing, an exterior, a search. What was begun
 * for another subject opens nothing any more (`unlessLeft`). Pages side by side need no name: what is tapped on one of them belongs to it.
 */
export function useSubject(subject: string): void {
  const screen = useScreenKey();
  const part = useId();
  useLayoutEffect(() => {
    nowShows(screen, part, subject);
    return () => nowShows(screen, part, undefined);
  }, [screen, part, subject]);
}

/** Whether what was tapped last is on a page that shows, where there are several side by side. */
let isTappedShown = (): boolean => true;
/** Called with each tap, before its action begins. */
export const tappedOn = (isPageShown: () => boolean): void => void (isTappedShown = isPageShown);

/** Remembers where the user is. The result says whether they still are there. */
export function rememberPlace(): () => boolean {
  const screen = Router.getCurrentKey();
  // What begins without a tap belongs to no such page.
  const isPageShown = isTappedShown() ? isTappedShown : () => true;
  const partsNow = () => shown.get(screen ?? '') ?? new Map<string, unknown>();
  const before = partsNow();
  return () =>
    Router.getCurrentKey() === screen &&
    isPageShown() &&
    partsNow().size === before.size &&
    [...partsNow()].every(([part, what]) => before.get(part) === what);
}

/** Each ends something that waits for a response to open what comes next. */
const drops = new Set<() => void>();

/**
 * For `useRowAction`. Of several rows, the user wants the last one they tapped: what still waits to open an earlier one ends, which can be
 * tapped again.
 */
export function chooseRow(): void {
  for (const drop of drops) drop();
}

/**
 * Awaits a response that decides what opens next. When the user has left the screen meanwhile, turned it to another listing, tab or
 * exterior, closed its dialog (`useDialog`) or opened one, or chosen another row, the action ends silently.
 */
export async function unlessLeft<Read>(response: Promise<Read>): Promise<Read> {
  const isHere = rememberPlace();
  let drop = () => {};
  const dropped = new Promise<never>((_resolve, reject) => {
    // The button of a page behind stays busy, since its request may change something.
    drop = () => isHere() && reject(shownFailure());
  });
  drops.add(drop);
  const read = await Promise.race([response, dropped]).finally(() => drops.delete(drop));
  if (!isHere()) throw shownFailure();
  return read;
}

/** The dialogs and menus that are open, of whatever kind. */
const layers = new Set<object>();

/** Says that a dialog or menu is open. */
export function useLayer(): void {
  // In a browser, covering a screen ends its layout effects, but not its dialogs.
  useEffect(() => {
    const layer = {};
    layers.add(layer);
    return () => void layers.delete(layer);
  }, []);
}

/**
 * The same for what a row, link or icon opens, which doesn't turn by itself: a loading indicator does, and the page stays free. So the user
 * may have opened any dialog or menu meanwhile: nothing opens over it. `text` and `duration` are those of `ToastUtil.showLoading`.
 */
export async function lookUp<Read>(response: Promise<Read>, text = '', duration?: number): Promise<Read> {
  const before = new Set(layers);
  let end = () => {};
  const over = new Promise<void>((resolve) => (end = resolve));
  const timer = setTimeout(() => void ToastUtil.showLoading(over, text, false, duration), SHOWS_AFTER);
  // Whoever leaves doesn't wait for it any more.
  const stopListening = navigationRef.addListener('state', () => end());
  void over.then(() => {
    clearTimeout(timer);
    stopListening();
  });
  const read = await unlessLeft(response).finally(end);
  if ([...layers].some((layer) => !before.has(layer))) throw shownFailure();
  return read;
}
