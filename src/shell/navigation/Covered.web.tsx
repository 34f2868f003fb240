import { Suspense, use, useEffect, useReducer, type ReactNode } from 'react';
import { useNavigationState } from '@react-navigation/native';
import { navigationRef, Router, ThisRoute } from '@/core/navigation/router';

const never = new Promise<never>(() => undefined);

const Still = ({ isStill, children }: { isStill: boolean; children: ReactNode }) => {
  if (isStill) use(never);
  return children;
};

/**
 * In the browser covered screens are hidden, not at rest: a list among them would measure nothing,
 * and load and draw everything. So they stop drawing until they are in front again. They keep their place,
 * hear events, and their requests go on.
 */
export function Covered({ children }: { children: ReactNode }) {
  const { key } = use(ThisRoute);
  const isCovered = useNavigationState((state) => {
    if (state.type === 'tab') return state.routes[state.index]?.key !== key;
    const place = state.routes.findIndex((route) => route.key === key);
    return state.routes.slice(place + 1).some((route) => !Router.isOverlay(route.name));
  });
  // That hook misses a change that comes together with the uncovering of what lies round the screen.
  const [, lookAgain] = useReducer((count: number) => count + 1, 0);
  useEffect(() => navigationRef.addListener('state', lookAgain), []);
  // The forward button has brought it back, and the router is about to close it again.
  if (Router.hasEnded(key)) return null;
  return (
    <Suspense fallback={null}>
      <Still isStill={isCovered}>{children}</Still>
    </Suspense>
  );
}
