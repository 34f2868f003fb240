import { useRef, useState } from 'react';
import { shownFailure } from '@/core/net/callApi';

const itself = (thing: unknown): unknown => thing;

/**
 * What is open over a page, one thing at a time: a question, a menu, a sheet. A response may come after the user has closed it, or opened
 * something else: what follows one goes through `offer`, `end` and `unlessClosed`. `idOf`: what makes it the same question when the user has
 * closed it and asks again.
 */
export function useDialog<Thing>(idOf: (thing: Thing) => unknown = itself) {
  const [open, setOpen] = useState<Thing>();
  const latest = useRef(open);
  const isOpen = (thing?: Thing) =>
    thing !== undefined && latest.current !== undefined && idOf(latest.current) === idOf(thing);
  const show = (next?: Thing) => {
    latest.current = next;
    setOpen(next);
  };
  return {
    open,
    /** The user has asked for it. */
    show,
    close: () => show(),
    /** A response has brought it: it opens over nothing else. */
    offer: (next: Thing) => {
      if (latest.current === undefined) show(next);
    },
    /** Closes this, once it is done, and nothing else. */
    end: (done: Thing) => {
      if (isOpen(done)) show();
    },
    /** Awaits a response. Ends the action unless what was open still is. */
    unlessClosed: async <Read>(response: Promise<Read>): Promise<Read> => {
      const before = latest.current;
      const read = await response;
      if (!isOpen(before)) throw shownFailure();
      return read;
    },
  };
}
