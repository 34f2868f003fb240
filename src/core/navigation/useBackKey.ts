import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { onBackKey } from '@/platform/backKey';
import { nextMoment } from './sending';
import { useIsInFront } from './useIsInFront';

/** The handlers that are on, by when their components have come. */
const handlers = new Map<number, () => void>();

/** A dialog comes after its page, whose own handler may be turned on while it is open, or both together when the user is back on them. */
const press = (): boolean => {
  handlers.get(Math.max(...handlers.keys()))?.();
  return true;
};

/** Handles Android's back key, Escape and the browser's back button, while this screen is in front and `isOn`. */
export function useBackKey(handle: () => void, isOn = true): void {
  const [cameAt] = useState(nextMoment);
  const latest = useEffectEvent(handle);
  const isActive = useIsInFront() && isOn;
  // A browser ends only the layout effects of a covered screen: any other would go on taking the keys from the one above it.
  useLayoutEffect(() => {
    if (!isActive) return undefined;
    handlers.set(cameAt, () => latest());
    const end = onBackKey(press);
    return () => {
      handlers.delete(cameAt);
      end();
    };
  }, [isActive, cameAt]);
}
