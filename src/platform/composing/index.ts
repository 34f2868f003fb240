import type { RefObject } from 'react';
import type { TextInput } from 'react-native';

/** Only needed in browsers. On phones, a field's value can change while the keyboard is composing. */
export const useComposed = (_field: RefObject<TextInput | null>): string | undefined => undefined;
