import { useSyncExternalStore } from 'react';
import { navigationRef } from './stack';

const onNavigation = (listener: () => void) => navigationRef.addListener('state', listener);

/** What is read from the open screens, now and after each navigation. For overlays, which belong to none of them. */
export const useOpenScreens = <Value extends string | boolean>(read: () => Value): Value =>
  useSyncExternalStore(onNavigation, read);
