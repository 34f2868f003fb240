import { Suspense, use, useEffect, useReducer, type ReactNode } from 'react';
import { useNavigationState } from '@react-navigation/native';
import { useFocusReturn } from '@/platform/focus';
import { navigationRef, Router, ThisRoute } from '@/core/navigation/router';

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
  // `useNavigationState` misses a change that happens as the surrounding screen is uncovered.
  const [, renderAgain] = useReducer((count: number) => count + 1, 0);
  useEffect(() => navigationRef.addListener('state', renderAgain), []);
  useFocusReturn(isCovered);
  return (
    <Suspense fallback={null}>
      <Suspended isSuspended={isCovered}>{children}</Suspended>
    </Suspense>
  );
}
