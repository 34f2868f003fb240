import { useLayoutEffect } from 'react';
import { useNavigation } from '@react-navigation/native';
import { emit, useEvent, type EventName, type Listener, type SelectBarNotice } from '@/core/events';
import { useIsInFront } from '@/core/navigation/useIsInFront';

/*
 * Connects a list with the bar over its tab bar. The same tabs can be open twice, for example for two Steam accounts.
 * They then share their events.
 */

type BarNotice = 'TokenPriceNoti' | 'TokenListingNoti' | 'ProductSelectBottomChangeNoti' | 'BoxCabinetBottomChangeNoti';

/**
 * Shows the selection in the bar below a list, and again when the user returns from tabs above. `undefined`: another
 * list is shown.
 */
export function useBarNotice(name: BarNotice, notice: SelectBarNotice | undefined): void {
  const isInFront = useIsInFront();
  // In browsers, only layout effects run again when a screen is uncovered.
  useLayoutEffect(() => {
    if (isInFront && notice) emit(name, notice);
  }, [isInFront, name, notice]);
}

/**
 * Handles the buttons of the bar below a list. Covered tabs receive the same events, so each list checks whether it is
 * focused. It checks at the tap, since browsers suspend covered screens and their last render is outdated.
 */
export function useBarCommands<Name extends EventName>(name: Name, handle: Listener<Name>): void {
  const navigation = useNavigation();
  useEvent(name, (command) => {
    if (navigation.isFocused()) handle(command);
  });
}
