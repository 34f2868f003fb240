import { useLayoutEffect } from 'react';
import { useNavigation } from '@react-navigation/native';
import { emit, useEvent, type EventName, type Listener, type SelectBarNotice } from '@/core/events';
import { useIsInFront } from '@/core/navigation/useIsInFront';

/*
 * A list and the bar over its tab bar, for tabs that can be open twice: those of two Steam accounts, or those that a notice has opened above
 * themselves. They share their events.
 */

type BarNotice = 'TokenPriceNoti' | 'TokenListingNoti' | 'ProductSelectBottomChangeNoti' | 'BoxCabinetBottomChangeNoti';

/** Shows in the bar below a list what is selected, again when the user is back from tabs above. `undefined`: another list is shown. */
export function useBarNotice(name: BarNotice, notice: SelectBarNotice | undefined): void {
  const isInFront = useIsInFront();
  // In a browser, only layout effects run again then.
  useLayoutEffect(() => {
    if (isInFront && notice) emit(name, notice);
  }, [isInFront, name, notice]);
}

/**
 * Handles the buttons of the bar below a list, which the lists of the tabs below hear, too. Each asks at the tap whether it is in front: a
 * browser suspends covered screens, so that what they rendered last says yes.
 */
export function useBarCommands<Name extends EventName>(name: Name, handle: Listener<Name>): void {
  const navigation = useNavigation();
  useEvent(name, (command) => {
    if (navigation.isFocused()) handle(command);
  });
}
