import { Suspense, use, useEffect, useReducer, useState, type ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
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
 * A browser hides covered screens, but React goes on rendering them: a list among them would measure no height and render every row.
 * So they are suspended until they are in front again. They keep their state, their event handlers run, and their requests go on.
 */
export function Covered({ children }: { children: ReactNode }) {
  const { key } = use(ThisRoute);
  const isCovered = useNavigationState((state) => {
    if (state.type === 'tab') return state.routes[state.index]?.key !== key;
    const place = state.routes.findIndex((route) => route.key === key);
    return state.routes.slice(place + 1).some((route) => !Router.isOverlay(route.name));
  });
  const isPushed = useNavigationState(
    (state) => state.type === 'stack' && state.routes.findIndex((route) => route.key === key) > 0,
  );
  // `useNavigationState` misses a change that happens as the surrounding screen is uncovered.
  const [, renderAgain] = useReducer((count: number) => count + 1, 0);
  useEffect(() => navigationRef.addListener('state', renderAgain), []);
  useFocusReturn(isCovered);
  return (
    <Suspense fallback={null}>
      <Suspended isSuspended={isCovered}>
        <Entering isPushed={isPushed}>{children}</Entering>
      </Suspended>
    </Suspense>
  );
}

const { entering } = StyleSheet.create({
  entering: {
    animationKeyframes: { from: { opacity: 0, transform: 'translateX(28px)' }, to: { opacity: 1, transform: 'none' } },
    animationDuration: '200ms',
    animationTimingFunction: 'cubic-bezier(0.2, 0.8, 0.2, 1)',
  } as ViewStyle,
});

/** A page that was pushed slides in, once: browsers would repeat the animation when it is uncovered. */
function Entering({ isPushed, children }: { isPushed: boolean; children: ReactNode }) {
  const { name } = use(ThisRoute);
  const [isNew, setNew] = useState(isPushed && !Router.isOverlay(name) && !isMotionReduced());
  useEffect(() => {
    const timer = setTimeout(() => setNew(false), 260);
    return () => clearTimeout(timer);
  }, []);
  return <View style={[{ flex: 1 }, isNew && entering]}>{children}</View>;
}
