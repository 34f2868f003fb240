import type { ReactNode } from 'react';
import { View } from 'react-native';

/**
 * In browsers, the gesture handler would double the size of the initial code. Screens with gestures have their own
 * `GestureHandlerRootView`.
 */
export const Gestures = ({ children }: { children: ReactNode }) => <View style={{ flex: 1 }}>{children}</View>;
