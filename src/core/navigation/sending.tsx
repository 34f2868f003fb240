import { createContext, use, useEffect, useLayoutEffect, useState, type ReactNode } from 'react';
import { makeShared, useShared } from '@/core/shared';
import { ThisRoute } from './router';

/*
 * A form sends what it shows: while a `useAction` is busy, the inputs of its page stay as they are, and those of the dialogs that were open
 * when it began. A dialog that has opened since is free: it may be a question of the action itself.
 */

let latest = 0;
/** The time on the phone's clock, but never the same twice: it also tells what came first. */
export const nextMoment = (): number => (latest = Math.max(latest + 1, Date.now()));

/** The actions that are under way, by their screen and beginning. */
const sending = makeShared<readonly { screen: string; began: number }[]>([]);

export const isSending = (): boolean => sending.get().length > 0;

/** Keeps the inputs of this screen as they are, since what they showed at `began` is on its way. */
export function useSending(began: number | undefined): void {
  const { key: screen } = use(ThisRoute);
  useLayoutEffect(() => {
    if (began === undefined) return undefined;
    const own = { screen, began };
    sending.set([...sending.get(), own]);
    return () => sending.set(sending.get().filter((each) => each !== own));
  }, [screen, began]);
}

/** The screens with pictures that are being uploaded. */
const uploading: string[] = [];

/** Keeps this screen's form from being sent: it would go without the picture that is on its way. */
export function useUploading(isOn: boolean): void {
  const { key: screen } = use(ThisRoute);
  useLayoutEffect(() => {
    if (!isOn) return undefined;
    uploading.push(screen);
    return () => void uploading.splice(uploading.indexOf(screen), 1);
  }, [screen, isOn]);
}
export const isUploading = (screen: string): boolean => uploading.includes(screen);

/** What an input knows of its form. */
interface FormState {
  /** When it opened, which also tells the forms apart. */
  id: number;
  /** It has to stay as it is. For event handlers. */
  isSent: () => boolean;
  /** It shows that it stays as it is. */
  isResting: boolean;
}
export const ThisForm = createContext<FormState>({ id: 0, isSent: () => false, isResting: false });

/** Whether a component stands in the content of a form: all of it rests while the form is being sent, except its buttons. */
export const InForm = createContext(false);

/** What shows that something is under way waits so long: most answers are there by then, and nothing flickers. */
const SHOWS_AFTER = 400;

/** Surrounds each page and dialog. Only inputs re-render when it comes to rest. */
export function FormScope({ children }: { children: ReactNode }) {
  const { key } = use(ThisRoute);
  const [openedAt] = useState(nextMoment);
  const isSent = () => sending.get().some(({ screen, began }) => screen === key && began > openedAt);
  const isBusy = useShared(sending, isSent);
  const [isResting, setResting] = useState(false);
  useEffect(() => {
    if (!isBusy) return undefined;
    const timer = setTimeout(() => setResting(true), SHOWS_AFTER);
    return () => {
      clearTimeout(timer);
      setResting(false);
    };
  }, [isBusy]);
  return <ThisForm value={{ id: openedAt, isSent, isResting }}>{children}</ThisForm>;
}
