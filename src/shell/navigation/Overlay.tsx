import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useModalFocus } from '@/platform/focus';

/** Keeps the keyboard's focus inside an overlay route, as a dialog does. */
export const Overlay = ({ children }: { children: ReactNode }) => (
  <View ref={useModalFocus()} style={styles.overlay}>
    {children}
  </View>
);

const styles = StyleSheet.create({ overlay: { flex: 1 } });
