import type { ReactNode } from 'react';
import { View } from 'react-native';

/**
 * In the browser the gesture system would double what the start loads.
 * Screens with gestures put `GestureHandlerRootView` round themselves.
 */
export const Gestures = ({ children }: { children: ReactNode }) => <View style={{ flex: 1 }}>{children}</View>;
