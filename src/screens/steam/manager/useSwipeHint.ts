import { useEffect, useState } from 'react';
import { stored } from '@/core/store';

const [DELAY, OPEN] = [1000, 1000];

/** Shows once, on phones only, that rows can be swiped. Returns the id of the row that is open at the moment. */
export function useSwipeHint(first: string | undefined): string | undefined {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    if (!first || stored.get('SteamAccountRightPreviewFirstRowKey')) return undefined;
    const timers = [
      setTimeout(() => setOpen(true), DELAY),
      setTimeout(() => {
        setOpen(false);
        stored.set('SteamAccountRightPreviewFirstRowKey', true);
      }, DELAY + OPEN),
    ];
    return () => {
      timers.forEach(clearTimeout);
      setOpen(false);
    };
  }, [first]);
  return isOpen ? first : undefined;
}
