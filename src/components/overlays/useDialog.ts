import { useState } from 'react';

/**
 * What is open over a page, one thing at a time: a question, a menu, a sheet. `close` belongs to what shows as it is rendered: called after an
 * answer, it leaves alone what was opened since.
 */
export function useDialog<Thing>() {
  const [opened, setOpened] = useState<{ thing: Thing }>();
  return {
    open: opened?.thing,
    show: (thing: Thing) => setOpened({ thing }),
    close: () => setOpened((now) => (now === opened ? undefined : now)),
  };
}
