import { use, useSyncExternalStore } from 'react';
import { NavigationContext } from '@react-navigation/native';

/** Whether the screen that this component belongs to is the one in front. Outside of all screens it always is. */
export function useIsInFront(): boolean {
  const navigation = use(NavigationContext);
  return useSyncExternalStore(
    (listener) => {
      const ends = [navigation?.addListener('focus', listener), navigation?.addListener('blur', listener)];
      return () => ends.forEach((end) => end?.());
    },
    () => navigation?.isFocused() ?? true,
  );
}
