import { useSyncExternalStore } from 'react';
import { navigationRef } from './stack';

const onNavigation = (listener: () => void) => navigationRef.addListener('state', listener);

/** Reads something from the open screens, now and after each navigation. For overlays, which are outside of all screens. */
export const useOpenScreens = <Value extends string | boolean>(read: () => Value): Value =>
  useSyncExternalStore(onNavigation, read);
