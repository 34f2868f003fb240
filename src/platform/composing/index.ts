import type { RefObject } from 'react';
import type { TextInput } from 'react-native';

/** A phone's field copes with a value that changes while its keyboard composes. */
export const useComposed = (_field: RefObject<TextInput | null>): string | undefined => undefined;
