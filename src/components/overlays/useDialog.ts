import { useEffect, useId, useRef, useState } from 'react';
import { nowShows } from '@/core/navigation/place';
import { useScreenKey } from '@/core/navigation/router';

const itself = (thing: unknown): unknown => thing;
const copy = <Thing>(thing: Thing) =>
  (Array.isArray(thing) ? [...thing] : thing && typeof thing === 'object' ? { ...thing } : thing) as Thing;

/**
 * What is open over a page, one thing at a time: a question, a menu, a sheet. An answer that opens the next one, or goes on with this, is
 * awaited by `unlessLeft`: the user may have closed it meanwhile, or opened something else. Each `show` is another opening, also of the same
 * thing. `idOf`: what makes it the same question when the user has closed it and asks again.
 *
 * `close` belongs to what shows as it is rendered: called after an answer, it closes that, and nothing that was opened since.
 */
export function useDialog<Thing>(idOf: (thing: Thing) => unknown = itself) {
  const [open, setOpen] = useState<Thing>();
  const latest = useRef(open);
  const screen = useScreenKey();
  const part = useId();
  const turnTo = (next: Thing | undefined) => {
    latest.current = next;
    nowShows(screen, part, next && idOf(next));
    setOpen(next);
  };
  useEffect(() => () => nowShows(screen, part, undefined), [screen, part]);
  return {
    open,
    show: (thing: Thing) => turnTo(copy(thing)),
    close: () => {
      if (open !== undefined && latest.current !== undefined && idOf(latest.current) === idOf(open)) turnTo(undefined);
    },
  };
}
