import { useEffectEvent, useLayoutEffect } from 'react';
import { onBackKey } from '@/platform/backKey';
import { useIsInFront } from './useIsInFront';

/** Handles Android's back key, Escape and the browser's back button, while this screen is in front and `isOn`. */
export function useBackKey(handle: () => void, isOn = true): void {
  const latest = useEffectEvent(() => {
    handle();
    return true;
  });
  const isActive = useIsInFront() && isOn;
  // A browser ends only the layout effects of a covered screen: any other would go on taking the keys from the one above it.
  useLayoutEffect(() => (isActive ? onBackKey(() => latest()) : undefined), [isActive]);
}
