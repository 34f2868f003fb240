import { createElement, type ComponentType, type ReactElement, type ReactNode } from 'react';
import HomeContainer from '@/screens/home/HomeContainer';
import { Boundary } from '@/components/states/Boundary';
import { ThisRoute } from '@/core/navigation/router';
import { Covered } from './Covered';
import { lazyScreen } from './lazyScreen';
import PrivacyPolicyView from '@/screens/login/PrivacyPolicyView';
import { registry } from './registry';
import { comingSoon, type Route } from '@/core/navigation/routes';

/** These are there from the start: everybody waits for home, and the consent comes before it. */
const made = new Map<string, ComponentType>([
  ['/HomeContainer', HomeContainer],
  ['/PrivacyPolicyView', PrivacyPolicyView],
]);

/** The component of a route, made once: a screen of its own for each name. */
export function componentOf(name: string): ComponentType {
  const known = made.get(name);
  if (known) return known;
  const { load } = (registry as Record<string, Route>)[name]!;
  const screen = lazyScreen(load === comingSoon ? () => import('./ComingSoon') : load);
  made.set(name, screen);
  return screen;
}

interface Layout {
  route: { key: string; name: string; params?: unknown };
  children: ReactNode;
}

/** What stands round every screen of every navigator: its route, rest while it is covered, and what shows when it can't be drawn. */
export const screenLayout = ({ route, children }: Layout): ReactElement => (
  <ThisRoute value={route}>
    <Covered>
      <Boundary>{children}</Boundary>
    </Covered>
  </ThisRoute>
);

/** Another area's page inside a page, by its route name. */
export const drawPage = (name: keyof typeof registry, params?: unknown): ReactNode => (
  <ThisRoute value={{ key: name, name, params }}>{createElement(componentOf(name))}</ThisRoute>
);
