import type { ReactNode } from 'react';
import { KeyboardProvider } from 'react-native-keyboard-controller';

/** Lets screens move with the keyboard. */
export const Keyboard = ({ children }: { children: ReactNode }) => (
  <KeyboardProvider statusBarTranslucent preserveEdgeToEdge>
    {children}
  </KeyboardProvider>
);
