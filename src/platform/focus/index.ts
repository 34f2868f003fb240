import { useRef, type RefObject } from 'react';
<<<<<<< HEAD
import { TextInput, type View } from 'react-native';
=======
import type { View } from 'react-native';
>>>>>>> 24edbad (Buttons in dialogs are lower; overlays fade when they close; pages show their shape while they load; facts and titles are whole on narrow phones)

/** Phones have no keyboard focus to keep: `accessibilityViewIsModal` does the same for their screen readers. */
export const useModalFocus = (_isOpen = true, _fades = false): RefObject<View | null> => useRef<View>(null);

/** Whether a keyboard has moved the focus, not a tap or the app itself. */
export const isFocusVisible = (): boolean => true;

/** Whether a text field has the focus. */
export const isTyping = (): boolean => !!TextInput.State.currentlyFocusedInput();

export const useFocusReturn = (_isCovered: boolean): void => undefined;
