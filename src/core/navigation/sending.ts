import { createContext, use, useLayoutEffect, useSyncExternalStore } from 'react';
import { ThisRoute, useScreenKey } from './router';

interface Sending {
  screen: string;
  began: number;
}

/** The actions that are under way. */
let sending: readonly Sending[] = [];
const listeners = new Set<() => void>();

function update(next: typeof sending): void {
  sending = next;
  listeners.forEach((listener) => listener());
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

let moments = 0;
/** Tells what came first, also within a millisecond. */
export const nextMoment = (): number => ++moments;

/** When the surrounding dialog has opened. */
export const OpenedAt = createContext(0);

/** Keeps the inputs of this screen as they are, since what they showed at `began` is on its way. */
export function useSending(began: number | undefined): void {
  const screen = useScreenKey();
  useLayoutEffect(() => {
    if (began === undefined) return undefined;
    const own = { screen, began };
    update([...sending, own]);
    return () => update(sending.filter((each) => each !== own));
  }, [screen, began]);
}

/**
 * Tells an input whether it has to stay as it is. A dialog that has opened since then is free: it may be a question of the action itself.
 * Ask at the tap, or re-render with `useIsSent`.
 */
export function useSentCheck(): () => boolean {
  const { key } = use(ThisRoute);
  const openedAt = use(OpenedAt);
  return () => sending.some(({ screen, began }) => screen === key && began > openedAt);
}

export function useIsSent(): boolean {
  const isSent = useSentCheck();
  return useSyncExternalStore(subscribe, isSent, isSent);
}
