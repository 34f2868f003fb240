import { useRef, type Ref } from 'react';
import type { View } from 'react-native';

/** Phones have no keyboard focus to keep: `accessibilityViewIsModal` does the same for their screen readers. */
export const useModalFocus = (_isOpen = true): Ref<View> => useRef<View>(null);

export const useFocusReturn = (_isCovered: boolean): void => undefined;
