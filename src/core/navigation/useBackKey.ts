import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { onBackKey } from '@/platform/backKey';
import { nextMoment } from './sending';
import { useIsInFront } from './useIsInFront';

/** The active handlers, by the order in which their components have mounted. */
const handlers = new Map<number, () => void>();

/** Calls the handler of the component that has mounted last: a dialog mounts after its page, whose handler may become active later. */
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
