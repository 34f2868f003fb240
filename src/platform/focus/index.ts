import { useRef, type RefObject } from 'react';
import { TextInput, type View } from 'react-native';

/** Phones have no keyboard focus to keep: `accessibilityViewIsModal` does the same for their screen readers. */
export const useModalFocus = (_isOpen = true, _view?: RefObject<unknown>): RefObject<View | null> => useRef<View>(null);

/** Whether a keyboard has moved the focus, not a tap or the app itself. */
export const isFocusVisible = (): boolean => true;

/** The text field that has the focus. */
export const focusedField = (): unknown => TextInput.State.currentlyFocusedInput();

export const useFocusReturn = (_isCovered: boolean): void => undefined;
