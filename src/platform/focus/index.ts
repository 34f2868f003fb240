import { useRef, type RefObject } from 'react';
import { TextInput, type View } from 'react-native';

/** Only needed in browsers. On phones, `accessibilityViewIsModal` keeps screen readers inside a modal. */
export const useModalFocus = (_isOpen = true, _view?: RefObject<unknown>): RefObject<View | null> => useRef<View>(null);

/** Whether the focus was moved with a keyboard, and not by a tap or the app. */
export const isFocusVisible = (): boolean => true;

export const focusedField = (): unknown => TextInput.State.currentlyFocusedInput();

export const useFocusReturn = (_isCovered: boolean): void => undefined;
