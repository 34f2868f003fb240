import { useLayoutEffect, useRef, type RefObject } from 'react';
import { Platform } from 'react-native';
import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationContainerRef,
  type NavigationState,
} from '@react-navigation/native';
import type { Route } from './routes';

/** All routes, and the tabs of each container. The shell fills them in by `Router.setUp`. */
export const table: {
  routes: Partial<Record<string, Route>>;
  containers: Partial<Record<string, readonly string[]>>;
} = { routes: {}, containers: {} };

/** Whether the screen below a route stays visible. */
export const isOverlay = (name: string): boolean => table.routes[name]?.isOverlay ?? false;

export const navigationRef = createNavigationContainerRef<ReactNavigation.RootParamList>();

type Container = NavigationContainerRef<ReactNavigation.RootParamList>;

/**
 * The `ref` of the app's `NavigationContainer`, to which `navigationRef` leads from then on. Android can mount a new root before the last one
 * has unmounted, which then leaves the new one in place.
 */
export function useAppNavigation(): RefObject<Container | null> {
  const own = useRef<Container>(null);
  useLayoutEffect(() => {
    const container = own.current;
    navigationRef.current = container;
    return () => {
      if (navigationRef.current === container) navigationRef.current = null;
    };
  }, []);
  return own;
}

export type RootRoute = NavigationState['routes'][number];

/**
 * Screens that have closed below others that stay. They count as closed, but leave the stack only with those: react-native-screens can't take
 * them out from below.
 */
let lingering: readonly RootRoute[] = [];

/** Somebody who navigates to it with new parameters opens it again. */
const isOpen = ({ key, params }: RootRoute): boolean =>
  !lingering.some((route) => route.key === key && route.params === params);

export const rootRoutes = () =>
  (navigationRef.isReady() ? navigationRef.getRootState()?.routes.filter(isOpen) : undefined) ?? [];

interface Holder {
  key?: string;
  state?: { routes: readonly Holder[] };
}

/** Whether a route is the one with this key, or contains it in its tabs. */
export const holds = (route: Holder, key: string): boolean =>
  route.key === key || !!route.state?.routes.some((inner) => holds(inner, key));

/** The keys of all screens that have been rendered. */
let rendered: readonly string[] = [];

/** The screens that have to stay with those that are kept above them. */
function heldBelow(routes: readonly RootRoute[], kept: readonly RootRoute[]): readonly RootRoute[] {
  if (Platform.OS === 'ios') {
    // An overlay, and each page above it, presents the next one, which would close with it, or start anew without what was typed there.
    const overlay = routes.findIndex(({ name }) => isOverlay(name));
    const top = routes.findLastIndex((route) => kept.includes(route) && rendered.includes(route.key));
    return overlay < 0 || top < overlay ? [] : routes.slice(overlay, top);
  }
  if (Platform.OS !== 'android') return [];
  // The app ends when another page appears below an overlay that stays (software-mansion/react-native-screens#4156).
  const page = routes.findLast(({ name }) => !isOverlay(name))!;
  return routes.indexOf(kept.at(-1)!) > routes.indexOf(page) ? [page] : [];
}

/** Removes screens from the root stack, except the first. The last remaining one is in front. */
export function keep(isKept: (route: RootRoute, index: number) => boolean): void {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  if (!state) return;
  const open = state.routes.filter(isOpen);
  const kept = open.filter((route, index) => index === 0 || isKept(route, index));
  const held = heldBelow(state.routes, kept);
  lingering = held.filter((route) => !kept.includes(route));
  const routes = state.routes.filter((route) => kept.includes(route) || held.includes(route));
  if (routes.length === state.routes.length && kept.length === open.length) return;
  navigationRef.dispatch({
    ...CommonActions.reset({ ...state, routes, index: routes.length - 1 } as NavigationState),
    target: state.key,
  });
}

export function pop(count = 1): void {
  const closed = rootRoutes().slice(-count);
  keep((route) => !closed.some(({ key }) => key === route.key));
}

/** Callbacks for closed screens, by key. */
const closing = new Map<string, () => void>();

/** Calls back when this screen has closed, for whatever reason. */
export const whenGone = ({ key }: RootRoute, onClosed: () => void): void => void closing.set(key, onClosed);

/** Runs at each change of the stack. */
export function followStack(): void {
  rendered = navigationRef.getRootState()?.routes.map(({ key }) => key) ?? [];
  if (lingering.length) keep(() => true);
  const open = rootRoutes().map(({ key }) => key);
  for (const [key, onClosed] of [...closing]) {
    if (open.includes(key)) continue;
    closing.delete(key);
    onClosed();
  }
}
