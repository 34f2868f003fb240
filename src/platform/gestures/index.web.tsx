import type { ReactNode } from 'react';
import { View } from 'react-native';

/**
 * In a browser, the gesture handler would double the size of the start's code.
 * Screens with gestures wrap themselves in `GestureHandlerRootView`.
 */
export const Gestures = ({ children }: { children: ReactNode }) => <View style={{ flex: 1 }}>{children}</View>;
