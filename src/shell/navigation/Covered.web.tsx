import { Suspense, use, useEffect, useLayoutEffect, useReducer, useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigationState } from '@react-navigation/native';
import { useFocusReturn } from '@/platform/focus';
import { navigationRef, Router, ThisRoute } from '@/core/navigation/router';
import { isMotionReduced } from '@/core/theme/motion';

const never = new Promise<never>(() => undefined);

const Suspended = ({ isSuspended, children }: { isSuspended: boolean; children: ReactNode }) => {
  if (isSuspended) use(never);
  return children;
};

/**
 * Suspends covered screens. A browser hides them, but React would still render them: a list would measure a height of 0
 * and render every row. Suspended screens keep their state, their event handlers and their requests.
 */
export function Covered({ children }: { children: ReactNode }) {
  const { key } = use(ThisRoute);
  const isCovered = useNavigationState((state) => {
    if (state.type === 'tab') return state.routes[state.index]?.key !== key;
    const place = state.routes.findIndex((route) => route.key === key);
    return state.routes.slice(place + 1).some((route) => !Router.isOverlay(route.name));
  });
  // `useNavigationState` misses a change that happens as the surrounding screen is uncovered.
  const [, renderAgain] = useReducer((count: number) => count + 1, 0);
  useEffect(() => navigationRef.addListener('state', renderAgain), []);
  useFocusReturn(isCovered);
  const page = useSlide(isCovered);
  return (
    <Suspense fallback={null}>
      <Suspended isSuspended={isCovered}>
        <View ref={page} style={styles.page}>
          {children}
        </View>
      </Suspended>
    </Suspense>
  );
}

const SLIDE = 28;

const slideIn = (page: HTMLElement, from: number) =>
  page.animate(
    { transform: [`translateX(${from}px)`, 'none'] },
    { duration: 200, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)' },
  );

/**
 * Slides a page in: from the right when it opens, from the left when the page above has closed. It doesn't fade, since
 * the other page is already hidden and an empty screen would show through.
 */
function useSlide(isCovered: boolean) {
  const { key, name } = use(ThisRoute);
  const place = useNavigationState((state) =>
    state.type === 'stack' ? state.routes.findIndex((route) => route.key === key) : undefined,
  );
  const view = useRef<View>(null);
  const wasCovered = useRef<boolean>(undefined);
  useLayoutEffect(() => {
    const before = wasCovered.current;
    wasCovered.current = isCovered;
    // This effect also runs when a surrounding screen is uncovered, which has its own animation.
    if (isCovered || before === false || place === undefined || Router.isOverlay(name) || isMotionReduced()) return;
    if (before || place > 0) slideIn(view.current as unknown as HTMLElement, before ? -SLIDE : SLIDE);
  }, [isCovered, place, name]);
  return view;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
