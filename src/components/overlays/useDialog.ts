import { useRef, useState } from 'react';
import { shownFailure } from '@/core/net/callApi';

/**
 * What is open over a page, one thing at a time: a question, a menu, a sheet. A response may come after the user has closed it, or opened
 * something else: what follows one goes through `offer`, `end` and `unlessClosed`.
 */
export function useDialog<Thing>() {
  const [open, setOpen] = useState<Thing>();
  const latest = useRef(open);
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
      if (latest.current === done) show();
    },
    /** Awaits a response. Ends the action unless what was open still is. */
    unlessClosed: async <Read>(response: Promise<Read>): Promise<Read> => {
      const before = latest.current;
      const read = await response;
      if (before === undefined || latest.current !== before) throw shownFailure();
      return read;
    },
  };
}
