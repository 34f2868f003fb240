import { useInsertionEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useModalFocus } from '@/platform/focus';
import { isMotionReduced } from '@/core/theme/motion';

/** What React has just removed fades in the place that it had. */
function fadeOut(element: HTMLElement, { left, top, width, height }: DOMRect, scrolled: [Element, number][]): void {
  const frame = document.createElement('div');
  frame.inert = true;
  frame.style.cssText = `position: fixed; display: flex; left: ${left}px; top: ${top}px; width: ${width}px; height: ${height}px`;
  // It would load again.
  element.querySelectorAll('iframe').forEach((page) => page.remove());
  frame.append(element);
  document.body.append(frame);
  for (const [list, at] of scrolled) list.scrollTop = at;
  frame.animate({ opacity: [1, 0] }, { duration: 130, fill: 'forwards' }).onfinish = () => frame.remove();
}

/** Keeps the keyboard's focus inside an overlay route, as a dialog does, and fades when the route is closed. */
export function Overlay({ children }: { children: ReactNode }) {
  const overlay = useModalFocus();
  // Unlike other effects, it doesn't end while the route is covered.
  useInsertionEffect(
    () => () => {
      const element = overlay.current as HTMLElement | null;
      if (!element || isMotionReduced()) return;
      const place = element.getBoundingClientRect();
      const scrolled = [...element.querySelectorAll('*')]
        .filter(({ scrollTop }) => scrollTop)
        .map((list): [Element, number] => [list, list.scrollTop]);
      // After React has removed it, and before the browser paints.
      queueMicrotask(() => element.isConnected || fadeOut(element, place, scrolled));
    },
    [overlay],
  );
  return (
    <View ref={overlay} style={styles.overlay}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ overlay: { flex: 1 } });
