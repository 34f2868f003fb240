import type { ReactNode } from 'react';
import type { ScrollViewProps } from 'react-native';

export interface FieldScrollProps extends ScrollViewProps {
  /** The distance between the focused field and the keyboard. */
  space?: number;
}

export interface AboveKeyboardProps {
  inset?: number;
  children: ReactNode;
}
