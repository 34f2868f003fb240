import type { ReactNode } from 'react';
import type { ScrollViewProps, ViewProps } from 'react-native';

export interface FieldScrollProps extends ScrollViewProps {
  /** The distance between the focused field and the keyboard. */
  space?: number;
}

export interface AvoidKeyboardProps extends ViewProps {
  /** The distance from the window's top, such as that of a page below its header. */
  offset?: number;
}

export interface AboveKeyboardProps {
  inset?: number;
  children: ReactNode;
}
